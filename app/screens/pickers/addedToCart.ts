import { go } from '../../builder/actions';
import { button } from '../../builder/library';
import { inset } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { route } from '../../builder/values';
import { orderItems } from '../../definition/tables/orders';
import { backBar } from '../shared/bars';
import { confirmation } from '../shared/confirmation';

/** Says which line has gone into the cart. */
export const addedToCart = screen('addedToCart', {
  needs: [orderItems],
  header: [backBar('')],
  body: confirmation(
    { title: 'Added to your cart', text: route(orderItems.name) },
    button('cart', inset(48), 'VIEW CART', go('cartTab', 'none')),
    button('shop', inset(48), 'CONTINUE SHOPPING', go('home', 'none'), { type: 'outlined' }),
  ),
});
