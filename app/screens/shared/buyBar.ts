import { go } from '../../builder/actions';
import { isTrue } from '../../builder/conditions';
import { button } from '../../builder/library';
import { among } from '../../builder/lists';
import { at, label, section, showIf, wide, type Part } from '../../builder/parts';
import { currency, me, route } from '../../builder/values';
import { product } from '../../definition/tables/products';
import { users } from '../../definition/tables/users';
import { logInFirst } from './guestCard';
import { note } from './texts';

/** Price and "ADD TO CART" at the foot of a product's page. */
export const buyBar = (): Part =>
  section('buyBar', wide(80), { backgroundColor: '@background' }, [
    note('caption', 'Price', at(16, 17, 60, 20)),
    showIf(
      isTrue(among(me(users.cartProducts), route(product))),
      label(
        'inCart',
        at(76, 17, 88, 20),
        'In your cart',
        { fontSize: 14, fontWeight: '500', color: '#5d7052' },
        go('cartTab', 'none'),
      ),
    ),
    label('price', at(16, 38, 148, 26), currency(route(product.price)), {
      fontSize: 20,
      fontWeight: '700',
      color: '@primary',
    }),
    button('add', at(172, 16, 202, 48), 'ADD TO CART', [logInFirst(), go('pickOptions', 'modal')]),
  ]);
