import type { Tap } from '../../builder/actions';
import { isLess } from '../../builder/conditions';
import { simpleList } from '../../builder/libraryLists';
import { count, listed } from '../../builder/lists';
import { showIf, stack, wide, type Part } from '../../builder/parts';
import { me, row } from '../../builder/values';
import { images } from '../../definition/images';
import { orderItems } from '../../definition/tables/orders';
import { users } from '../../definition/tables/users';
import { cartGuestCard } from './cartParts';
import { emptyNotice } from './emptyNotice';

/** A body that lists every line of the user, ordered or not. */
export const myLines = (onPress: Tap): Part[] =>
  stack(88, 0, [
    cartGuestCard,
    simpleList('lines', wide(288), {
      records: listed(me(users.lines), { paged: true }),
      firstLine: row(orderItems.name),
      secondLine: 'Subtitle',
      avatar: { image: row(orderItems.image) },
      onPress,
    }),
    showIf(isLess(count(me(users.lines)), 1), emptyNotice(images.emptyCart, 'No items yet')),
  ]);
