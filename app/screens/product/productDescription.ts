import { back } from '../../builder/actions';
import { icon } from '../../builder/library';
import { at, label, line, section } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { centred, colors, fonts } from '../../builder/theme';
import { route } from '../../builder/values';
import { product } from '../../definition/tables/products';

/** The whole description of a product, on a card. */
export const productDescription = screen('productDescription', {
  backgroundColor: colors.surface,
  body: [
    section('card', at(16, 84, 358, 338), { backgroundColor: '@background', borderRadius: 12 }, [
      label('title', at(56, 16, 246, 24), 'Description', { ...fonts.title, ...centred }),
      icon('close', at(306, 4, 48, 48), 'clear', back()),
      line('divider', at(16, 55, 326, 1)),
      label('text', at(16, 72, 326, 250), route(product.description), fonts.body),
    ]),
  ],
});
