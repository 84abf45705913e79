/*
 * Builds four cart screens that list the cart's lines and then suggest more products.
 * `withSuggestions` stacks the shared parts around whatever cart parts it is given, and
 * `suggestingCart` adds a back bar and the continue bar. `productCartOptions` also repeats what
 * was picked and typed.
 */
import { isNotEmpty } from '../../builder/conditions';
import { appBar } from '../../builder/library';
import { column, input, inset, lower, showIf, stack, type Part } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { commas, pickedOn, row, typed, type Read } from '../../builder/values';
import { orderItems } from '../../definition/tables/orders';
import type { ScreenKey } from '../ids';
import { backBar, tabBar } from '../shared/bars';
import { cartLines } from '../shared/cart';
import { cartGuestCard, continueBar, emptyCart, suggestions } from '../shared/cartParts';
import { colorAndSize, lineList, quantity, reducedAmount } from '../shared/orderLine';
import { heading, note } from '../shared/texts';
import { color, size, type Option } from './picker';

const lines = lineList(cartLines, [...colorAndSize, reducedAmount]);

/** The cart, and below it more products to put into it. */
const withSuggestions = (...cart: Part[]) =>
  stack(88, 0, [cartGuestCard, emptyCart, ...cart, suggestions()]);

const suggestingCart = (key: ScreenKey, ...cart: Part[]) =>
  screen(key, { header: [backBar('Cart')], body: withSuggestions(...cart), footer: [continueBar] });

/**
 * An empty value hides the note together with its caption. A typed 3 under the caption 'Quantity'
 * gives 'Quantity: 3'.
 */
const entered = (caption: string, value: Read) =>
  showIf(isNotEmpty(value), note(caption, [`${caption}: `, value]));

/**
 * The pick comes from `pickOptions2`, as this column holds no select of its own. It is looked up
 * by the option's title, so the select there has to bear that same name.
 */
const pickedBelow = ({ title, labels }: Option) =>
  entered(title, pickedOn('pickOptions2', title, labels));

const choice = column('choice', 8, [
  heading('heading', 'Your choice'),
  input('Input Quantity', inset(48), { placeholder: 'Quantity', inputType: 'number' }),
  pickedBelow(color),
  pickedBelow(size),
  entered('Quantity', typed('Input Quantity')),
]);

/**
 * The first one is built without `suggestingCart` because its bars differ: it takes a plain app
 * bar in place of the back bar, and its footer stacks the tab bar after the continue bar.
 */
export const suggestingCarts = [
  screen('usersCartTab', {
    header: [appBar('appBar', { title: 'Cart' })],
    body: withSuggestions(lines),
    footer: stack(0, 0, [continueBar, tabBar({ active: 'cart' })]),
  }),
  suggestingCart('productCart', lines),
  suggestingCart('productCartOptions', lines, lower(28, choice)),
  suggestingCart(
    'suggestionsCart',
    lineList(cartLines, [
      ...colorAndSize,
      quantity(commas(row(orderItems.quantity))),
      reducedAmount,
    ]),
  ),
];
