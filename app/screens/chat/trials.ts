/*
 * Builds screens that each show one component, together with a product page, and gathers them in
 * one array. The parts stand ready as constants, or come from couponBox(), and a helper wraps each
 * in a screen with a back bar. The product page is built without the helper, since it reads a
 * product from its route. The product list leads to it, and the list of the user's lines leads to
 * the checkout summary.
 */
import { go } from '../../builder/actions';
import { button, libraryPart } from '../../builder/library';
import { simpleList } from '../../builder/libraryLists';
import { all, listed } from '../../builder/lists';
import { image, inset, keepShape, label, stack, wide, type Part } from '../../builder/parts';
import { screen, type Screen } from '../../builder/screen';
import { fonts } from '../../builder/theme';
import { currency, me, route, row } from '../../builder/values';
import { orderItems } from '../../definition/tables/orders';
import { product, productTags } from '../../definition/tables/products';
import { users } from '../../definition/tables/users';
import { screens, type ScreenKey } from '../ids';
import { backBar } from '../shared/bars';
import { couponBox } from '../shared/coupons';
import { note } from '../shared/texts';

/**
 * The bar's title is looked up in screens under the same key, so a key needs its entry with a name
 * there first.
 */
const trial = (key: ScreenKey, part: Part): Screen =>
  screen(key, { header: [backBar(screens[key].name)], body: stack(92, 0, [part]) });

/**
 * Undefined stands where other buttons have their tap: a press leads nowhere.
 */
const idleButton = button('button', inset(48, 120), 'Button', undefined, {
  icon: 'add',
  borderRadius: 4,
  shadow: true,
});

const emptyHtml = libraryPart(
  'quenbrisk-html-renderer',
  'QuenbriskHTMLRenderer',
  'html',
  inset(260),
  { htmlContent: '', fontSize: 14, fontColor: '@text', ignoreTags: '', scrollingView: 'true' },
);

/**
 * Pressing a row opens testProductDetail, which can show only the product that comes with the
 * route.
 */
const products = simpleList('products', wide(720), {
  records: all(product, { paged: true }),
  firstLine: row(product.name),
  secondLine: 'Subtitle',
  avatar: { image: row(product.percentOff) },
  onPress: go('testProductDetail', 'none'),
});

const productDetail = screen('testProductDetail', {
  needs: [product],
  header: [backBar(screens.testProductDetail.name)],
  body: stack(92, 12, [
    keepShape(image('picture', inset(358), route(product.image), { borderRadius: 12 })),
    label('name', inset(25), route(product.name), fonts.title),
    label('price', inset(28), currency(route(product.price)), fonts.amount),
  ]),
});

/**
 * These records are read from the user's own lines, while the list of products reads a whole
 * table.
 */
const lines = simpleList('lines', wide(720), {
  records: listed(me(users.lines), { paged: true }),
  firstLine: row(orderItems.name),
  secondLine: 'Subtitle',
  avatar: { image: row(orderItems.image) },
  onPress: go('checkoutSummary', 'none'),
});

const tags = libraryPart('multiselect-dropdown', 'MultiselectDropdown', 'tags', inset(48), {
  variableHeight: true,
  itemList: all(productTags),
  itemLabel: row(productTags.tag),
  stringOverrides: {
    search: 'Search',
    selectAll: 'Select all',
    selectSomeItems: 'Select some items...',
    allItemsAreSelected: 'All items are selected',
  },
});

/**
 * One part serves both unreached screens, so a change to its text shows on both.
 */
const nothing = note('nothing', 'There is nothing on this page.');

/** Screens that try out one component each. They open by link only. */
export const trials: Screen[] = [
  trial('test', idleButton),
  trial('htmlTest', emptyHtml),
  trial('couponTest', couponBox()),
  trial('testProductList', products),
  productDetail,
  trial('testData2', lines),
  trial('testFilters', tags),
  trial('unreachedScreen', nothing),
  trial('unreachedScreen2', nothing),
];
