/*
 * Builds two gallery pages, one of app bars and one of tab bars, in plain and extreme forms such
 * as very long titles. Bars that the appBar helper makes stand beside bars given to the library
 * directly, for looks such as a border or a picture behind. Each bar sits in a group that leaves
 * room above it.
 */
import { back } from '../../app/builder/actions';
import { appBar, libraryPart, tabNavigator } from '../../app/builder/library';
import { at, CANVAS_WIDTH, group, type Part } from '../../app/builder/parts';
import { images } from '../../app/definition/images';
import { caption, longText, MATERIAL, page, save } from './page';

/** The fill of a bar reaches over the room above it, as far as any status bar does. */
const sample = (name: string, bar: Part): Part => group(name, at(0, 34, CANVAS_WIDTH, 76), [bar]);

const left = { icon: 'arrow-back', action: back() };
/**
 * Both icons run the gallery's common save action, so a tap can be tried without a real search or
 * share behind it.
 */
const search = { icon: 'search', action: save };
const share = { icon: 'share', action: save };

/**
 * The given props are spread last and win over the defaults: the translucent bar replaces the
 * white colour with a dark one. The bar begins 20 below the top of its group, so a height of 56
 * fills a group of 76, and 130 fills one of 150.
 */
const special = (name: string, height: number, props: object) =>
  libraryPart(MATERIAL, 'AppBar', name, at(0, 20, CANVAS_WIDTH, height), {
    v2: true,
    color: '#ffffff',
    leftIcon: { enabled: true, ...left },
    rightIcon1: { enabled: true, ...search },
    title: { titleType: 'text', align: 'center', text: name },
    ...props,
  });

const appBars = page('home3', 'App bars', [
  caption('Title and two icons, logo, long title'),
  sample('plain', appBar('plain', { title: 'My Orders', left, right: [search, share] })),
  sample('logo', appBar('logo', { logo: images.logoDark, right: [search] })),
  sample('long', appBar('long', { title: longText, left, right: [search], shadow: true })),
  caption('In colour with a border, translucent, on a picture'),
  sample(
    'colour',
    special('In colour', 56, {
      backgroundColor: '#9b0505',
      bottomBorder: true,
      borderWidth: 2,
      borderColor: '#040404',
    }),
  ),
  sample('translucent', special('Translucent', 56, { barType: 'translucent', color: '#040404' })),
  group('picture', at(0, 34, CANVAS_WIDTH, 150), [
    special('On a picture', 130, {
      barType: 'backgroundImage',
      backgroundImage: {
        type: 'imageBinding',
        imageType: 'uploaded',
        filename1x: { url: images.welcomePhoto },
      },
    }),
  ]),
]);

/**
 * Every tab has the same action, so pressing one tries the tab without leading to another screen.
 */
const tab = (label: string, icon: string) => ({ label, icon, action: save });
const home = tab('Home', 'home');
const cart = tab('Cart', 'shopping-cart');

const tabBars = page('discover', 'Tab bars', [
  caption('Five tabs, two tabs, one with a long name'),
  tabNavigator(
    'five',
    [home, tab('Category', 'menu'), tab('Social', 'group'), cart, tab('My Page', 'account-box')],
    'tab1',
  ),
  tabNavigator('two', [home, cart], 'tab0'),
  tabNavigator('long', [home, tab(longText, 'group'), cart], 'tab2'),
]);

/**
 * The contents page lists the pages in this order.
 */
export const bars = [appBars, tabBars];
