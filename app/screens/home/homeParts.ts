/*
 * Holds the building blocks that the landing pages share. Some are finished parts, used as they
 * stand; banners and shopByCategory are functions, because the pages differ in what a tap does or
 * how the pictures move. Banners and collection draw on the same table of slider pictures and are
 * told apart by code.
 */
import { go, type Tap } from '../../builder/actions';
import { equals, includes, isMore, isNotEmpty, lacks } from '../../builder/conditions';
import { appBar, icon, imageSlider, type SliderSettings } from '../../builder/library';
import { avatarList, chipList } from '../../builder/libraryLists';
import { all, ascending, count, first } from '../../builder/lists';
import {
  around,
  at,
  column,
  expectIf,
  inset,
  keepShape,
  showIf,
  wide,
  type Part,
} from '../../builder/parts';
import { flushRight } from '../../builder/theme';
import { me, row, type Test } from '../../builder/values';
import { images } from '../../definition/images';
import { product, productTags, subcategories, wishlists } from '../../definition/tables/products';
import { sliderImages } from '../../definition/tables/storefront';
import { users } from '../../definition/tables/users';
import { signUpFirst } from '../shared/guestCard';
import { productGrid, visitProduct } from '../shared/products';
import { searchBar } from '../shared/search';
import { heading, textLink } from '../shared/texts';

/**
 * Order matters in the action: signUpFirst runs ahead of the step that opens the notifications.
 */
export const logoBar = appBar('appBar', {
  logo: images.logoDark,
  right: [{ icon: 'notifications-none', action: [signUpFirst(), go('notificationList')] }],
});

/**
 * The heart appears once the user has liked at least one product, so the list it opens has
 * something to show.
 */
export const searchAndLikes = around('search', [
  searchBar(inset(44)),
  showIf(
    isMore(count(me(users.likedProducts)), 0),
    icon('likes', at(326, 0, 44, 44), 'favorite-border', go('likedProducts'), {
      accessibilityLabel: 'Liked products',
    }),
  ),
]);

/**
 * Leaves out the slider's pictures, which the code decides; a caller can set just these four.
 */
type BannerSettings = Pick<SliderSettings, 'action' | 'accessibilityLabel' | 'autoplay' | 'dots'>;

/** Without pictures it takes no room. */
const slider = (name: string, where: Test, settings: BannerSettings): Part => {
  // The same read feeds the test and the slider, so both judge the same pictures.
  const pictures = all(sliderImages, { where });
  // Looks at the first picture's id: with no matching record it is empty, and the slider is left
  // out.
  return expectIf(
    isNotEmpty(first(pictures, sliderImages.id)),
    keepShape(
      imageSlider(name, wide(230), {
        images: pictures,
        image: row(sliderImages.image),
        ...settings,
      }),
    ),
  );
};

/**
 * Matches codes that contain this text, whereas collection below asks for an equal code. Without
 * settings, the banners have no action.
 */
export const banners = (settings: BannerSettings = {}): Part =>
  slider('banners', includes(sliderImages.code, '1133'), settings);

/**
 * Sorted before it is cut, so the eight tags with the lowest sortNumber are shown.
 */
export const tags = chipList('tags', wide(44), {
  records: all(productTags, { sort: ascending(productTags.sortNumber), limit: 8 }),
  title: row(productTags.tag),
  onPress: go('productTags'),
});

/**
 * The tap on a subcategory is left to the page: home and home2 open the same screen but with
 * different transitions. See more leads to category2 on both.
 */
export const shopByCategory = (onPress: Tap): Part =>
  column('categories', 4, [
    around('head', [
      heading('title', 'Shop by Category', at(16, 8, 250, 28)),
      textLink('more', at(286, 0, 88, 44), 'See more', go('category2', 'none'), flushRight),
    ]),
    avatarList('list', wide(104), {
      records: all(subcategories),
      image: row(subcategories.image),
      title: row(subcategories.name),
      onPress,
    }),
  ]);

/**
 * Fixed for both pages, unlike the banners: it leads to the special collection.
 */
export const collection = slider('collection', equals(sliderImages.code, '2211'), {
  action: go('specialCollection'),
  accessibilityLabel: 'Special collection',
});

/** It stands for no product: whoever can have wishlists sees it. */
const wishlistHeart = (name: string, x: number) =>
  showIf(
    lacks(me(users.wishlists, wishlists.products), ''),
    icon(name, at(x, 10, 24, 24), 'favorite', undefined, { iconSize: 18, iconColor: '#c2a58f' }),
  );

/**
 * The hearts stand side by side, the first from 326 to 350 and the second from 350 to 374. They
 * belong to the heading, not to a product, so they share one condition and need separate names.
 * The grid takes products unfiltered and in pages.
 */
export const picks = column('picks', 12, [
  around('head', [
    heading('title', 'Our Picks for You', at(16, 8, 250, 28)),
    wishlistHeart('firstHeart', 326),
    wishlistHeart('secondHeart', 350),
  ]),
  productGrid('list', {
    products: all(product, { paged: true }),
    onPress: visitProduct('productPage'),
  }),
]);
