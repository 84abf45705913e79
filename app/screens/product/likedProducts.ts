/*
 * Shows the products that the signed-in user likes, followed by suggestions of others. The upper
 * block holds three parts with separate conditions: a card for guests, the grid for signed-in
 * users and a hint when the list is empty. The suggestions stand outside that block and appear
 * whatever it shows.
 */
import { go } from '../../builder/actions';
import { isAtMost } from '../../builder/conditions';
import { count, listed } from '../../builder/lists';
import { around, showIf, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { me } from '../../builder/values';
import { images } from '../../definition/images';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { emptyNotice } from '../shared/emptyNotice';
import { guestCard, isSignedIn } from '../shared/guestCard';
import { newToMe, productGrid } from '../shared/products';
import { suggestions } from './productLists';

/**
 * Feeds both the grid and the count behind the hint, so removing the last like swaps one for the
 * other.
 */
const liked = me(users.likedProducts);

/** What the user likes, and what else they might. */
export const likedProducts = screen('likedProducts', {
  header: [backBar('Liked Products')],
  body: stack(88, 24, [
    around('liked', [
      guestCard('Log in to keep the products that you like.'),
      showIf(
        isSignedIn,
        productGrid('list', {
          products: listed(liked, { paged: true }),
          onPress: go('productPage'),
        }),
      ),
      showIf(
        isAtMost(count(liked), 0),
        emptyNotice(images.emptyLikes, 'Tap a heart to keep a product here'),
      ),
    ]),
    suggestions(newToMe, go('productPage')),
  ]),
});
