/*
 * Builds the rows of a product list from part descriptions whose values are reads on the row at
 * hand, so one description serves each product. The picture with its overlays and the optional
 * facts are set up once as constants. A caller picks from those facts and hands them to
 * `productRows`, which puts them under name and price and lays out picture, texts and heart at
 * fixed positions.
 */
import type { Tap } from '../../builder/actions';
import { isLess, isNotEmpty } from '../../builder/conditions';
import { icon, iconToggle } from '../../builder/library';
import { count } from '../../builder/lists';
import {
  at,
  getEnd,
  group,
  image,
  inset,
  keepWidth,
  label,
  line,
  list,
  section,
  showIf,
  stack,
  type Part,
} from '../../builder/parts';
import { centred, colors, fonts } from '../../builder/theme';
import { commas, currency, row, withPlaceholder, type Read } from '../../builder/values';
import { images } from '../../definition/images';
import { product, productColors } from '../../definition/tables/products';
import { isLiked } from './products';

/**
 * Read as an image source, not as a number: the same value decides whether the badge shows and is
 * what it shows.
 */
const badge = row(product.percentOff);
const rating = row(product.rating);

/**
 * Ends flush with the picture's lower edge: 104 + 24 = 128.
 */
const soldOut = section('soldOut', at(0, 104, 96, 24), { backgroundColor: '@primary' }, [
  label('text', at(0, 4, 96, 16), 'Sold out', { ...centred, fontSize: 12, color: '@secondary' }),
]);

/**
 * An inventory of 0 brings up the sold-out strip, while 1 does not.
 */
const picture = group('picture', at(0, 0, 96, 128), [
  image(
    'image',
    at(0, 0, 96, 128),
    withPlaceholder(row(product.image), images.productPlaceholder),
    {
      borderRadius: 6,
      backgroundColor: colors.surface,
    },
  ),
  showIf(isNotEmpty(badge), image('badge', at(4, 4, 36, 36), badge, { imageResize: 'contain' })),
  showIf(isLess(row(product.inventory), 1), soldOut),
]);

/** What a row can tell of its product besides the name and the price. */
export const facts = {
  rating: showIf(
    isNotEmpty(rating),
    group('rating', at(0, 0, 202, 18), [
      icon('star', at(0, 1, 16, 16), 'star', undefined, { iconSize: 16, iconColor: colors.star }),
      label('text', at(20, 0, 182, 18), commas(rating), fonts.caption),
    ]),
  ),
  reviews: label(
    'reviews',
    at(0, 0, 202, 18),
    commas(count(row(product.reviews)), 'reviews', 'review'),
    fonts.caption,
  ),
  colors: list(
    'colors',
    at(0, 4, 202, 18),
    row(product.colors),
    [
      image('swatch', at(0, 1, 16, 16), row(productColors.icon), { borderRadius: 8 }),
      label('name', at(22, 0, 76, 18), row(productColors.name), { ...fonts.caption, maxLines: 1 }),
    ],
    { columnCount: 2, rowMargin: 4 },
  ),
};

interface ProductRowsSettings {
  products: Read;
  facts: Part[];
  onPress: Tap;
}

/** Products below each other, each with its reduction, a mark if it is sold out, and a heart. */
export function productRows(name: string, settings: ProductRowsSettings): Part {
  const texts = stack(0, 4, [
    label('name', at(0, 0, 202, 22), row(product.name), { ...fonts.row, maxLength: 44 }),
    label('price', at(0, 0, 202, 21), currency(row(product.price)), fonts.strong),
    ...settings.facts,
  ]);
  // The columns meet exactly: the texts end at 112 + 202 = 314, where the heart begins, and 314 +
  // 44 gives the divider's 358.
  const parts = [
    keepWidth(picture),
    group('texts', at(112, 4, 202, getEnd(texts)), texts),
    iconToggle('like', at(314, 0, 44, 44), isLiked()),
    line('divider', at(0, 140, 358, 1)),
  ];
  // The height is the divider's 140 plus its own 1, whatever facts are passed, so move both
  // together.
  return list(name, inset(141), settings.products, parts, { rowMargin: 12 }, settings.onPress);
}
