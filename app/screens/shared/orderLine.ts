import type { Tap } from '../../builder/actions';
import { isNotEmpty, isTrue } from '../../builder/conditions';
import {
  around,
  at,
  getEnd,
  group,
  image,
  inset,
  label,
  line,
  list,
  showIf,
  stack,
  type Box,
  type Part,
} from '../../builder/parts';
import { colors, flushRight, fonts } from '../../builder/theme';
import { currency, formatted, row, type Content, type Read } from '../../builder/values';
import { orderItems } from '../../definition/tables/orders';
import { note } from './texts';

const TEXT_WIDTH = 254;

/** The width of the texts beside a line's picture. */
export const inLine = (height: number): Box => at(0, 0, TEXT_WIDTH, height);

/** One line of text about the line of the row. */
export const detail = (name: string, text: Content): Part => note(name, text, inLine(20));

/** A caption and what the line has for it, which may be nothing. */
export const captionedDetail = (caption: string, value: Read): Part =>
  detail(caption, [`${caption}:\u00a0`, value]);

const pick = (caption: string, value: Read) =>
  showIf(isNotEmpty(value), captionedDetail(caption, value));

/** Colour and size, as far as the line has them. */
export const colorAndSize: Part[] = [
  pick('Color', row(orderItems.colorName)),
  pick('Size', row(orderItems.sizeName)),
];

export const quantity = (value: Read = formatted(row(orderItems.quantity), 'none')): Part =>
  pick('Quantity', value);

/** What the line costs, where that is less than its price. */
export const reducedAmount: Part = showIf(
  isTrue(row(orderItems.hasCoupon)),
  label('reduced', inLine(20), ['With coupon: ', currency(row(orderItems.amount))], {
    ...fonts.note,
    color: colors.success,
  }),
);

/** The name of the line of the row, and its price at the far end. */
export const nameAndPrice = (width: number, open?: Tap): Part =>
  around('head', [
    label('name', at(0, 0, width - 96, 22), row(orderItems.name), fonts.strong, open),
    label('price', at(width - 96, 0, 96, 22), currency(row(orderItems.price)), {
      ...fonts.strong,
      ...flushRight,
    }),
  ]);

/**
 * The lines of a cart or an order: picture, name and price, and below them the details, which are as
 * wide as `inLine`. `open` is the tap on picture and name.
 */
export function lineList(lines: Read, details: Part[], open?: Tap): Part {
  const texts = [nameAndPrice(TEXT_WIDTH, open), ...stack(26, 0, details)];
  const end = Math.max(132, getEnd(texts)) + 16;
  const picture = { borderRadius: 6, ...(open && { accessibilityLabel: 'Open product' }) };
  const parts = [
    image('picture', at(0, 0, 88, 132), row(orderItems.image), picture, open),
    group('texts', { ...inLine(getEnd(texts)), x: 104 }, texts),
    line('divider', at(0, end, 358, 1)),
  ];
  return list('lines', inset(end + 1), lines, parts, { rowMargin: 16 });
}
