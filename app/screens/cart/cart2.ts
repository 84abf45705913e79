/*
 * Lays out a cart whose button runs `checkOut()` itself instead of opening a checkout page. The
 * lines come from `cartLines`, and `lineList` draws each with the parts given here, ending in the
 * link that removes it. The footer depends on two conditions: the cart is filled, and the device
 * is a mobile or a tablet.
 */
import { go } from '../../builder/actions';
import { at, onlyOn, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { colors } from '../../builder/theme';
import { actionBar, backBar } from '../shared/bars';
import { cartLines, checkOut, removeLine } from '../shared/cart';
import {
  cartGuestCard,
  emptyCart,
  ifCartIsFilled,
  mainButton,
  suggestions,
} from '../shared/cartParts';
import { colorAndSize, lineList, reducedAmount } from '../shared/orderLine';
import { textLink } from '../shared/texts';
import { totalLabel } from './totalLabel';

/**
 * Placed last among the parts of a line, so `removeLine` acts on the line in which the link was
 * tapped.
 */
const remove = textLink('remove', at(0, 0, 80, 44), 'Remove', removeLine);
const checkout = actionBar([totalLabel(colors.error), mainButton('CHECKOUT', checkOut())]);

/** The cart with suggestions and a checkout of its own. */
export const cart2 = screen('cart2', {
  header: [backBar('Cart')],
  body: stack(92, 0, [
    cartGuestCard,
    lineList(cartLines, [...colorAndSize, reducedAmount, remove]),
    emptyCart,
    suggestions({ onPress: go('cartProductPage', 'none') }),
  ]),
  footer: [ifCartIsFilled(onlyOn(['mobile', 'tablet'], checkout))],
});
