/*
 * Builds five screens that show the navigation library's top bar and side navigation in different
 * forms. The helpers bar and side fill in the shared menu items and defaults, then spread the
 * sample's props over them. That merge is shallow: a sample that passes title or profileSection
 * replaces the whole default object and has to repeat whatever it wants to keep. The parts go to
 * framed, mostly as the header, and it returns the same key, title and screen shape as page does,
 * but without the back bar.
 */
import { back, go } from '../../app/builder/actions';
import { libraryPart, picture } from '../../app/builder/library';
import { at, CANVAS_WIDTH, group, label, onDevice, type Part } from '../../app/builder/parts';
import { screen } from '../../app/builder/screen';
import { colors, fonts } from '../../app/builder/theme';
import { me } from '../../app/builder/values';
import { images } from '../../app/definition/images';
import { users } from '../../app/definition/tables/users';
import type { ScreenKey } from '../../app/screens/ids';
import { longText, save } from './page';

const NAVIGATION = '@tovra/navigation';
/**
 * Spread into the slots of both components to switch them on. Keys written after the spread add to
 * it, so a slot can be turned off again by a later enabled.
 */
const on = { enabled: true };
const white = { color: '#ffffff' };

/** A screen that a navigation frames, in place of the usual bar. */
const framed = (key: ScreenKey, title: string, header: Part[], body: Part[] = []) => ({
  key,
  title,
  screen: screen(key, { header, body }),
});

/**
 * One part used on two screens, under the top bars and beside the side navigation. At 400 it
 * stands below the lowest bar, which starts at 260.
 */
const hint = label(
  'hint',
  at(16, 400, 358, 40),
  'A wider window shows the forms for tablets and desktops.',
  { ...fonts.note, textAlignment: 'center' },
);

/**
 * The order counts: bar takes these by index for its first to fourth item, and side numbers them
 * menuItem1 to menuItem4. The samples mark the second as active, so whatever stands at index 1,
 * now Shop, is shown as the current place. A fifth entry would reach side by itself but not bar,
 * which names its four slots one by one.
 */
const items = [
  { ...on, icon: 'home', text: 'Home', actions: back() },
  { ...on, icon: 'storefront', text: 'Shop' },
  { ...on, icon: 'bookmark-border', text: 'Save', actions: save },
  { ...on, icon: 'view-agenda', text: 'App bars', actions: go('home3') },
];

/**
 * Goes into the fifth slot, which neither helper fills, so the four ordinary items stay in view
 * next to the long one.
 */
const longItem = { ...on, icon: 'notes', text: longText };
/**
 * Carries the picture and the save action together. Samples that want neither spread on instead.
 */
const portrait = { ...on, image: me(users.profilePicture), actions: save };

// ── The top bar ─────────────────────────────────────────────────────────────────────────────────

const bar = (name: string, y: number, props: object) =>
  libraryPart(NAVIGATION, 'NavigationBar', name, at(0, y, CANVAS_WIDTH, 56), {
    variableHeight: true,
    firstMenuItem: items[0],
    secondMenuItem: items[1],
    thirdMenuItem: items[2],
    fourthMenuItem: items[3],
    ...props,
  });

/**
 * Only 'plain' stands in the header; the other two are in the body, at 150 and 260, so that menus
 * and colors can be compared on one screen. Nominal heights are 56, which puts the end of 'dark'
 * at 206 and leaves 54 before 'long' begins. The profile picture of 'long' has no image and no
 * action, only a long text.
 */
const topBars = framed(
  'thankYouPage',
  'Navigation bars',
  [
    bar('plain', 20, {
      border: true,
      title: { universalLayout: true, text: 'KORVE' },
      menuItems: { defaultActiveMenuItem: 'secondMenuItem' },
      profileImage: { ...portrait, mobileText: me(users.fullName) },
      additionalNavigation: {
        ...on,
        additionalNavigationType: 'iconButton',
        icon: 'search',
        iconActions: save,
        buttonText: 'New post',
        buttonBackgroundColor: '@primary',
        buttonBorderColor: '@primary',
        buttonActions: save,
        styles: { buttonText: white },
      },
    }),
  ],
  [
    bar('dark', 150, {
      backgroundColor: '@primary',
      borderColor: '#424242',
      title: {
        text: 'KORVE',
        logo: picture(images.logoLight),
        desktopUseLogo: true,
        mobileUseLogo: true,
        mobileAlignment: 'center',
      },
      menuItems: {
        defaultActiveMenuItem: 'secondMenuItem',
        alignment: 'right',
        mobileMenuIconColor: '#ffffff',
        activeColor: '#ffffff',
        activeBackgroundColor: '#333333',
        inactiveColor: '#c9c5c0',
      },
      additionalNavigation: {
        ...on,
        buttonText: 'Log in',
        buttonActions: go('welcomeLogIn'),
        dividerColor: '#424242',
        styles: { buttonText: white },
      },
    }),
    bar('long', 260, {
      shadow: true,
      title: { text: longText, mobileAlignment: 'right' },
      menuItems: { alignment: 'center' },
      fifthMenuItem: longItem,
      profileImage: { ...on, rounding: 6, mobileText: longText },
    }),
    hint,
  ],
);

// ── The side navigation ─────────────────────────────────────────────────────────────────────────

const side = (name: string, x: number, width: number, props: object) =>
  libraryPart(NAVIGATION, 'SideNav', name, at(x, 20, width, 66), {
    variableHeight: true,
    enableBorder: true,
    title: { ...on, type: 'image', align: 'left', mediumSideMenuLogo: picture(images.bannerLogo) },
    ...Object.fromEntries(items.map((item, index) => [`menuItem${index + 1}`, item])),
    profileSection: {
      ...portrait,
      text: me(users.fullName),
      size: 40,
      rounding: 20,
      enableDivider: true,
    },
    ...props,
  });

/**
 * Gives the three widths the same form, so a sample keeps it however wide the window is. The
 * drawer leaves these sizes unset.
 */
const everywhere = (size: string) => ({ onMobile: size, onTablet: size, onDesktop: size });

/**
 * Returns an object with menuStyle as its only key, ready to be spread into props. marked('line',
 * withTexts) gives menuItem2 as the active item, 'line' as its indicator, the surface color and
 * smallSideMenuItemText: true. Extra settings come last and can override the first three. Pass
 * them here and not in a second menuStyle, which would replace this one whole.
 */
const marked = (activeIndicatorStyle: string, more: object = {}) => ({
  menuStyle: {
    activeMenuItem: 'menuItem2',
    activeIndicatorStyle,
    activeBackgroundColor: colors.surface,
    ...more,
  },
});

/**
 * Passes neither title nor profileSection, so the logo and the user's portrait from side remain.
 */
const drawer = side('drawer', 0, CANVAS_WIDTH, {
  backIcon: 'close',
  openMenuBackgroundColor: 'dark',
  ...marked('backgroundFill', { smallSideMenuItemText: true }),
  bottomButton: {
    ...on,
    type: 'callout',
    titleText: 'Your first post',
    bodyText: 'Show what you wear, and get a coupon.',
    buttonText: 'New post',
    buttonIcon: 'add',
    buttonHoverColor: '#424242',
    actions: save,
  },
});

/**
 * The same drawer part gets a width for two kinds of device: 290 for desktops on the inside, 90
 * for tablets on the outside. Without these it would keep the full canvas width that side was
 * given.
 */
const sideNavigation = framed(
  'thankYouPage2',
  'Side navigation',
  [onDevice('tablet', { width: 90 }, onDevice('desktop', { width: 290 }, drawer))],
  [hint],
);

/**
 * The same two keys serve the menu style in the long drawer and the title in the panel.
 */
const dividers = { enableDivider: true, dividerColor: colors.divider };

/**
 * Its title and profileSection replace the defaults whole, so the logo, the portrait and the save
 * action are gone and only long texts are left. The border that side switches on is turned off
 * here, and a shadow is used instead.
 */
const bareDrawer = framed('orderConfirmation2', 'Drawer with long texts', [
  side('drawer', 0, CANVAS_WIDTH, {
    ...everywhere('top'),
    enableBorder: false,
    enableShadow: true,
    backIcon: 'arrow-back',
    title: { ...on, text: longText, align: 'left' },
    ...marked('fullWidthBackgroundFill', dividers),
    menuItem5: longItem,
    bottomButton: { ...on, buttonText: longText },
    profileSection: { ...on, text: longText, size: 40, backgroundColor: colors.surface },
  }),
]);

/**
 * Fixed at 290 wide in its medium form. The title is replaced by a text with a divider, while the
 * profile section stays as side builds it.
 */
const panel = framed('orderReceipt', 'Side panel', [
  side('panel', 0, 290, {
    ...everywhere('medium'),
    title: { ...on, text: 'KORVE', align: 'left', ...dividers },
    ...marked('line'),
    bottomButton: {
      ...on,
      buttonText: 'Save',
      buttonColor: '@secondary',
      buttonHoverColor: colors.surface,
      iconTextColor: '@primary',
      enableBorder: true,
      actions: save,
    },
  }),
]);

/**
 * The index sets both the name and the place: rail(3, …) is 'rail 3' at x = 270 and ends at 360,
 * the width of the group around it. Two rails with the same index would share a name and lie on
 * top of each other.
 */
const rail = (index: number, props: object) =>
  side(`rail ${index}`, 90 * index, 90, { ...everywhere('small'), ...props });

const withTexts = { smallSideMenuItemText: true };

/**
 * The first rail has no texts under its icons, for comparison with the other three. The group is
 * 86 high because side puts its part at 20 and makes it 66 high.
 */
const rails = framed('returnDetails', 'Rails', [
  group('rails', at(0, 0, 360, 86), [
    rail(0, marked('backgroundFill')),
    rail(1, marked('backgroundFill', { ...withTexts, activeBackgroundRounding: 15 })),
    rail(2, { ...marked('line', withTexts), title: { ...on, type: 'image' } }),
    rail(3, { ...marked('fullWidthBackgroundFill', withTexts), enableOffset: true, offset: 56 }),
  ]),
]);

export const navigation = [topBars, sideNavigation, bareDrawer, panel, rails];
