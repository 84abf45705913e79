import { back } from '../../builder/actions';
import { icon } from '../../builder/library';
import { at, inset, label, line, section } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { route } from '../../builder/values';
import { product } from '../../definition/tables/products';

/** The whole description of a product, on a card. */
export const productDescription = screen('productDescription', {
  backgroundColor: '#f4f2ef',
  body: [
    section(
      'card',
      { ...inset(354), y: 84 },
      { backgroundColor: '@background', borderRadius: 12 },
      [
        label('title', at(56, 16, 246, 24), 'Description', {
          fontSize: 16,
          fontWeight: '600',
          textAlignment: 'center',
        }),
        icon('close', at(306, 4, 48, 48), 'clear', back(), { iconSize: 25, iconColor: '#757575' }),
        line('divider', at(16, 55, 326, 1)),
        label('text', at(16, 72, 326, 250), route(product.description), { fontSize: 15 }),
      ],
    ),
  ],
});
