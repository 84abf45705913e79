import { isAtLeast, isLess, isTrue } from '../../builder/conditions';
import { showIf, type Part } from '../../builder/parts';
import { row } from '../../builder/values';
import { orderItems } from '../../definition/tables/orders';
import { colorAndSize, detail, quantity, reducedAmount } from '../shared/orderLine';

const pieces = row(orderItems.quantity);

/** The quantity, or a warning where there is none. */
export const checkedQuantity: Part[] = [
  showIf(isAtLeast(pieces, 1), quantity()),
  showIf(isLess(pieces, 1), detail('noQuantity', 'No quantity chosen')),
];

/** What the summaries of the checkout tell about a line. */
export const lineDetails = (quantities: Part[]): Part[] => [
  ...colorAndSize,
  ...quantities,
  reducedAmount,
  showIf(isTrue(row(orderItems.flag1)), detail('marked', 'Marked')),
  showIf(isTrue(row(orderItems.flag2)), detail('flagged', 'Flagged')),
];
