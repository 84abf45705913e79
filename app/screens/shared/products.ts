import { link, update, type Step, type Tap } from '../../builder/actions';
import { imageList } from '../../builder/libraryLists';
import { among } from '../../builder/lists';
import { inset, type Part } from '../../builder/parts';
import { fonts } from '../../builder/theme';
import { currency, me, row, type Read } from '../../builder/values';
import { product } from '../../definition/tables/products';
import { users } from '../../definition/tables/users';

/** On while the signed-in user likes the product of the row; a tap links or unlinks the two. */
export const isLiked = (): Read => among(row(product.likedBy), me(users));

/** Keeps the product of the row among those that the user has seen. */
export const recordAsSeen = (): Step => update(me(users), link(users.seenProducts, row(product)));

interface ProductGridSettings {
  products: Read;
  onPress: Tap;
}

/** Products in two columns: picture, price, name, and a heart in the corner. */
export const productGrid = (name: string, { products, onPress }: ProductGridSettings): Part =>
  imageList(name, inset(640, 14), {
    items: products,
    image: row(product.image),
    title: {
      text: currency(row(product.price)),
      subtitle: row(product.name),
      styles: { text: fonts.strong, subtitle: fonts.caption },
    },
    iconButton: { input: isLiked() },
    onPress,
  });
