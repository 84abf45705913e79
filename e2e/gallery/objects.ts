/*
 * Builds three gallery screens from the builder's basic parts: boxes with instances of a reusable
 * part, lists of products, and a screen that scrolls from its end. The reusable part is itself a
 * screen, exported so that it can be registered along with the pages; instances refer to it by id.
 * Two style objects are shared between the samples, and a product row serves four of the lists.
 * Where a builder has no option for a setting, withAttributes adds it to the finished part.
 */
import { go } from '../../app/builder/actions';
import { equals } from '../../app/builder/conditions';
import { all, ascending } from '../../app/builder/lists';
import {
  at,
  ellipse,
  group,
  image,
  inset,
  label,
  line,
  list,
  section,
  type Box,
  type Part,
} from '../../app/builder/parts';
import { screen } from '../../app/builder/screen';
import { currency, me, row } from '../../app/builder/values';
import { images } from '../../app/definition/images';
import { product } from '../../app/definition/tables/products';
import { users } from '../../app/definition/tables/users';
import { objectTypes } from '../../lib/platformConstants';
import { caption, longText, oddProducts, page, withAttributes } from './page';

const framed = { borderWidth: 1, borderColor: '#c9c5c0', borderRadius: 8 };
/**
 * Used for sections, the ellipse and the pictures alike, so a picture that is absent still shows
 * its tinted ground.
 */
const tinted = { backgroundColor: '#f4f2ef', borderRadius: 8 };

/** What the instances on the page of boxes draw. */
export const reusablePart = screen('optionData', {
  body: [
    section('card', at(0, 0, 390, 64), tinted, [
      image('picture', at(12, 12, 40, 40), me(users.profilePicture), { borderRadius: 20 }),
      label('name', at(64, 22, 314, 20), ['Drawn for ', me(users.fullName)]),
    ]),
  ],
});

/**
 * Takes the id as a plain string instead of a ScreenKey, which lets the 'unknown' sample name a
 * component that does not exist.
 */
const instance = (name: string, box: Box, componentId: string): Part => ({
  type: objectTypes.COMPONENT_INSTANCE,
  name,
  box,
  attributes: { componentId },
});

/**
 * The type of 'pictured' is written after the spread, since the section builder has already set
 * one and the later key wins. Its image background is likewise laid over the tinted look it was
 * built with. The shapes end at 131, 278 and 358, with gaps of 16 between them. The 'own' label
 * reads the same full name as the reusable part, so the two can be compared.
 */
const boxes = page('popUp2', 'Boxes', [
  caption('Sections: framed, raised; an ellipse, a line'),
  group('shapes', inset(64), [
    section('framed', at(0, 0, 131, 64), framed),
    section('raised', at(147, 0, 131, 64), { ...tinted, shadow: { enabled: true } }),
    ellipse('ellipse', at(294, 0, 64, 64), tinted),
  ]),
  line('line', inset(1)),
  caption('Layout sections: on a picture, without a look'),
  {
    ...withAttributes(
      section('pictured', inset(120), tinted, [
        label('text', at(16, 12, 140, 28), 'On a picture', { fontSize: 20, fontWeight: '600' }),
      ]),
      { backgroundStyle: 'image', filename1x: images.productPlaceholder },
    ),
    type: objectTypes.LAYOUT_SECTION,
  },
  withAttributes(section('bare', inset(20), framed, [label('text', at(0, 0, 358, 20), longText)]), {
    purpose: 'container',
    backgroundStyle: 'none',
  }),
  caption('A reusable part: wide, narrow, unknown'),
  instance('wide', inset(64), reusablePart.id),
  instance('narrow', at(16, 0, 260, 64), reusablePart.id),
  instance('unknown', inset(64), 'nothing'),
  // An instance fetches nothing: it shows what its screen has asked for.
  label('own', inset(20), ['The screen’s own: ', me(users.fullName)]),
]);

/**
 * Rows are 56 high: the picture fills them, and the texts start 12 to its right and end at 68 +
 * 290 = 358.
 */
const productRow = [
  image('picture', at(0, 0, 56, 56), row(product.image), tinted),
  label('name', at(68, 6, 290, 20), row(product.name), { fontWeight: '600' }),
  label('price', at(68, 30, 290, 20), currency(row(product.price))),
];

/**
 * Five products in three columns leave the second row one cell short. A cell is 115 + 20 = 135
 * high, the height given to the list, and maxLines keeps a long name from growing past it. 'none'
 * relies on no product being named '?'. Paging works on the products sorted by name, so pages
 * follow one another in a steady order.
 */
const lists = page('hiddenReplies', 'Lists of objects', [
  caption('A grid; odd records; none'),
  withAttributes(
    list(
      'grid',
      inset(135),
      all(product, { limit: 5 }),
      [
        image('picture', at(0, 0, 111, 111), row(product.image), tinted),
        label('name', at(0, 115, 111, 20), row(product.name), { maxLines: 1 }),
      ],
      { rowMargin: 12 },
    ),
    { listType: 'grid', columnCount: 3 },
  ),
  list('odd', inset(56), oddProducts(), productRow, { rowMargin: 12 }),
  list('none', inset(56), all(product, { where: [equals(product.name, '?')] }), productRow),
  caption('All products, as they are scrolled to'),
  list(
    'paged',
    inset(56),
    all(product, { sort: ascending(product.name), paged: true }),
    productRow,
    { rowMargin: 12 },
    go('popUp2'),
  ),
]);

/**
 * Up to 60 rows of 56 with margins of 12 come to 4068, far more than a window holds, so the start
 * position is plain to see. The caption has to stay the last sample, as it marks the end from
 * which reverseScroll begins.
 */
const chat = page(
  'hiddenPosts',
  'From the end',
  [
    list(
      'rows',
      inset(56),
      all(product, { sort: ascending(product.name), limit: 60 }),
      productRow,
      { rowMargin: 12 },
    ),
    caption('The newest stands here'),
  ],
  { reverseScroll: true },
);

export const objects = [boxes, lists, chat];
