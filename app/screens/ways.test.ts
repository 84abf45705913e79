/*
 * Checks the navigation of the built app as a graph, without drawing a screen. getTargets reads
 * the actions of a screen's component, keeps those that navigate and turns their target ids into
 * screen keys. The set of reached screens is filled while the module loads, before the tests
 * compare it with the list of exceptions and look for ways back.
 */
import { actionTypes, NAVIGATION_BACK } from '../../lib/platformConstants';
import { app } from '../index';
import { screens, type ScreenKey } from './ids';

/** Variants of other screens, reports with a fixed reason, and trials: no tap leads to them. */
const byLinkOnly = `
  welcomeScreen home2 search3 shopHome reviewPage suggestedItems addItemsToOrder productGrid
  storeProductDetail shopCategoryPage productTags2Copy productTags3
  cart2 cart9 cart8 cart4 cart3 cartEmpty optionPicker optionPicker2 optionPicker3 pickOptions2
  storeCart addToCartSheet addToCartSheet2 productOptions productOptions2 addedToCart cartItems
  couponCartItems cartSummary orderItemCart productCart productCartOptions suggestionsCart optionData
  shippingDetails shippingDetails2 checkoutSummary checkoutSummary2 orderReview orderReview2 payment3
  orderConfirmation2 orderItems thankYouPage2 myCoupons applyCoupon couponList
  postSearch2 postOptions writeComment2 createPostComment followingList2 myProfile2 userProfile
  authorProfile usersLink usersLinkDetail forumPostPage2 forumPostDetail2
  report reportNo2 reportNo6 reportNo7 reportNo9 reportNo11 reportNo12
  forumReportNo2Copy forumReportNo3 forumReportNo3Copy forumReportNo7 forumReportNo7Copy
  forumReportNo9 forumReportNo10 forumReportNo11 forumReportNo12 forumReportNo2 forumReportNo4Copy
  forumReportNo6 forumReportNo8Copy forumReportNo9Copy forumReportNo11Copy forumReportNo12Copy
  profileReportOptions2 blockUser2
  chatRoom2 chatRoom3 promotionModal test htmlTest couponTest testProductList testProductDetail
  unreachedScreen unreachedScreen2 testData2 testFilters`;

const keys = Object.keys(screens) as ScreenKey[];
/**
 * Actions name their target by id, while the tests speak of keys. An id without an entry here
 * passes through getTargets unchanged, which is how a missing screen is noticed.
 */
const keysById = new Map<string, string>(keys.map((key) => [screens[key].id, key]));

/** Where the taps of a screen lead: to a screen's key, "back", or the id of one that is not there. */
const getTargets = (key: string): string[] =>
  Object.values(app.components[screens[key as ScreenKey].id]?.actions ?? {})
    .flatMap((groups) => Object.values(groups))
    .flatMap(({ actions }) => actions)
    .flatMap((action) => (action.actionType === actionTypes.NAVIGATE ? action.options.target : []))
    .map((id) =>
      id === NAVIGATION_BACK ? 'back' : (keysById.get(id || screens.welcome.id) ?? id),
    );

const reached = new Set(['welcome', 'home']);
// A Set's loop also visits entries added while it runs, so this one loop follows the taps to any
// depth. Adding a known key changes nothing, so circles between screens do not keep it going.
for (const key of reached) {
  // Leaves out "back" and ids without a screen, for which getTargets would find no component.
  for (const target of getTargets(key)) if (target in screens) reached.add(target);
}

// Looks at all screens, also those that no tap reaches. A failure lists the keys of the screens
// that hold the bad tap.
test('no tap leads to a missing screen', () => {
  const isMissing = (target: string) => target !== 'back' && !(target in screens);
  expect(keys.filter((key) => getTargets(key).some(isMissing))).toEqual([]);
});

// The lists must be equal, so this fails in both directions: when a screen loses its last way in,
// and when a listed one gains a way in and has to leave byLinkOnly.
test('taps lead from Welcome and Home to every screen that is meant to be found', () => {
  const unreached = keys.filter((key) => !reached.has(key));
  expect(unreached.sort()).toEqual(byLinkOnly.trim().split(/\s+/).sort());
});

// One such target per screen is enough. The start screens are in the set as well and must pass
// too.
test('each of them leads back, or to a hub', () => {
  const isWayBack = (target: string) => ['back', 'home', 'home3', 'sns'].includes(target);
  expect([...reached].filter((key) => !getTargets(key).some(isWayBack))).toEqual([]);
});
