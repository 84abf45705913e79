import { back, create, set, update, when } from '../../builder/actions';
import { differs, isNotEmpty } from '../../builder/conditions';
import { button, starInput } from '../../builder/library';
import { at, group, imageUpload, input, inset, showIf, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { colors } from '../../builder/theme';
import { me, route, typed, uploaded } from '../../builder/values';
import { orderItems } from '../../definition/tables/orders';
import { review } from '../../definition/tables/products';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';

const submit = [
  // A second try, after the line could not be marked in time, writes no second review.
  when(
    differs(route(orderItems.reviewedBy, users.email), me(users.email)),
    create(
      review,
      set(review.product, route(orderItems.product)),
      set(review.author, me(users)),
      set(review.rating, typed('stars')),
      set(review.content, typed('text')),
      set(review.image, uploaded('picture')),
    ),
  ),
  update(route(orderItems), set(orderItems.reviewedBy, me(users))),
  back(),
];

/** Rates and reviews one line of an order. */
export const writeReview = screen('writeReview', {
  needs: [orderItems],
  header: [backBar('Star ratings')],
  body: stack(96, 20, [
    input('text', inset(160), {
      placeholder: 'Write review...',
      placeholderColor: colors.muted,
      inputType: 'default',
      multiline: true,
    }),
    group('verdict', inset(96), [
      imageUpload('picture', at(0, 0, 96, 96)),
      starInput('stars', at(138, 26, 220, 44)),
    ]),
    showIf(isNotEmpty(route(orderItems.product)), button('submit', inset(48), 'Submit', submit)),
  ]),
});
