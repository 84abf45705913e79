import { go, when, type Step } from '../../builder/actions';
import { isTrue } from '../../builder/conditions';
import { button } from '../../builder/library';
import { among } from '../../builder/lists';
import { at, label, section, showIf, wide, type Part } from '../../builder/parts';
import { currency, me, route } from '../../builder/values';
import { product } from '../../definition/tables/products';
import { users } from '../../definition/tables/users';
import { isGuest } from './guestCard';

/** Sends guests to the log-in; what follows it runs only for signed-in users. */
export const logInFirst = (): Step => when(isGuest, go('welcomeLogIn'));

/** Price and "ADD TO CART" at the foot of a product's page. */
export const buyBar = (): Part =>
  section('buyBar', wide(80), { backgroundColor: '@background' }, [
    label('price', at(16, 16, 140, 26), currency(route(product.price)), {
      fontSize: 18,
      fontWeight: '700',
      color: '@primary',
    }),
    showIf(
      isTrue(among(me(users.cartProducts), route(product))),
      label(
        'inCart',
        at(16, 42, 140, 22),
        'In your cart',
        { fontSize: 14, fontWeight: '500', color: '#5d7052' },
        go('cartTab', 'none'),
      ),
    ),
    button('add', at(172, 16, 202, 48), 'ADD TO CART', [logInFirst(), go('pickOptions', 'modal')]),
  ]);
