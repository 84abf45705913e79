/*
 * Assembles the landing page from the shared home parts and offers it under two keys.
 */
import { go } from '../../builder/actions';
import { stack } from '../../builder/parts';
import { screen, type ScreenSettings } from '../../builder/screen';
import { tabBar } from '../shared/bars';
import {
  banners,
  collection,
  logoBar,
  picks,
  searchAndLikes,
  shopByCategory,
  tags,
} from './homeParts';

/**
 * One settings object serves home and home3, so a change here alters both. The close icon of
 * popUp2 returns to home3.
 */
const page: ScreenSettings = {
  header: [logoBar],
  body: stack(80, 16, [
    searchAndLikes,
    banners({ action: go('newCollection'), accessibilityLabel: 'New collection', autoplay: 4 }),
    tags,
    shopByCategory(go('subcategoryPage')),
    collection,
    picks,
  ]),
  footer: [tabBar({ active: 'home' })],
};

/** The shop's landing page. */
export const home = screen('home', page);

/** The same page, to which the offers of coupons return. */
export const home3 = screen('home3', page);
