import { at, label, type Part } from '../../builder/parts';
import { fonts } from '../../builder/theme';
import { currency } from '../../builder/values';
import { cartTotal } from '../shared/cart';

/** The total of the cart on one line, at the left of a `mainButton`. */
export const totalLabel = (color: string = fonts.strong.color): Part =>
  label('total', at(16, 29, 148, 22), ['Total:\u00a0', currency(cartTotal)], {
    ...fonts.strong,
    fontSize: 17,
    color,
  });
