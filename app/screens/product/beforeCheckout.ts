/*
 * Builds two screens that offer more products just before the checkout, each with a checkout bar
 * at the foot. Both depend on the same filter for products that were seen but not bought: the
 * first lists exactly those, the second uses them only to decide whether to show the range at all.
 */
import { go } from '../../builder/actions';
import { isFalse, isNotEmpty, isTrue } from '../../builder/conditions';
import { icon } from '../../builder/library';
import { imageList } from '../../builder/libraryLists';
import { all, first } from '../../builder/lists';
import { at, image, inset, label, list, lower, section, showIf, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { cardStyle, centred, colors, fonts } from '../../builder/theme';
import { currency, row } from '../../builder/values';
import { product } from '../../definition/tables/products';
import { backBar } from '../shared/bars';
import { checkOut } from '../shared/cart';
import { checkoutBar } from '../shared/cartParts';
import { addToCartIcon, captions } from '../shared/products';
import { heading } from '../shared/texts';

/**
 * Kept as an options object so that it can be passed to a query whole or spread with further
 * options such as paging. Both conditions must hold.
 */
const seenButNotBought = { where: [isFalse(product.alreadyBought), isTrue(product.recentlySeen)] };

/**
 * The card is 88 high, which must match the row height given to the list below. The picture has 12
 * around it (12 + 64 + 12 = 88), the texts start at 88 and end at 302, and the icon begins at 306.
 * The icon adds to the cart through its own action, while a tap on the row opens the product.
 */
const suggestion = section('card', at(0, 0, 358, 88), cardStyle, [
  image('picture', at(12, 12, 64, 64), row(product.image), { borderRadius: 8 }),
  label('name', at(88, 21, 214, 22), row(product.name), { ...fonts.row, maxLines: 1 }),
  label('price', at(88, 46, 214, 21), currency(row(product.price)), fonts.strong),
  icon('add', at(306, 20, 48, 48), addToCartIcon.icon, addToCartIcon.action, {
    iconColor: colors.muted,
    accessibilityLabel: addToCartIcon.accessibilityLabel,
  }),
]);

/** A last look at what has been looked at, before the checkout. */
export const suggestedItems = screen('suggestedItems', {
  body: stack(44, 16, [
    heading('title', 'You may also like...'),
    list(
      'products',
      inset(88),
      all(product, { ...seenButNotBought, paged: true }),
      [suggestion],
      { rowMargin: 12 },
      go('linkedProductPage', 'none'),
    ),
  ]),
  footer: [checkoutBar(checkOut('none'))],
});

/**
 * Not filtered by what was seen or bought. The screen below shows it once at least one product
 * passes seenButNotBought, which it tests through the id of the first match.
 */
const range = imageList('products', inset(640, 14), {
  items: all(product, { paged: true }),
  image: row(product.image),
  title: captions.nameFirst,
  columnCount: 3,
  iconButton: addToCartIcon,
  onPress: go('cartProductPage'),
});

/** Offers the whole range once more before the checkout. */
export const addItemsToOrder = screen('addItemsToOrder', {
  header: [backBar('Add items to Order')],
  body: stack(92, 4, [
    label('title', inset(25), 'These products are also hot sellers', {
      ...fonts.title,
      ...centred,
    }),
    label(
      'text',
      inset(36, 32),
      'Add them to your order to up your style & help prevent excess packaging waste.',
      { ...fonts.caption, ...centred },
    ),
    lower(12, showIf(isNotEmpty(first(all(product, seenButNotBought), product.id)), range)),
  ]),
  footer: [checkoutBar()],
});
