import { back, create, set, update } from '../../builder/actions';
import { isNotEmpty } from '../../builder/conditions';
import { button, starInput } from '../../builder/library';
import { at, column, group, imageUpload, input, inset, showIf, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { colors } from '../../builder/theme';
import { me, route, typed, uploaded } from '../../builder/values';
import { orderItems } from '../../definition/tables/orders';
import { review } from '../../definition/tables/products';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';

/** The service marks the line as reviewed, and takes no second review of it. */
const submit = [
  create(
    review,
    set(review.line, route(orderItems)),
    set(review.product, route(orderItems.product)),
    set(review.author, me(users)),
    set(review.rating, typed('stars')),
    set(review.content, typed('text')),
    set(review.image, uploaded('picture')),
  ),
  back(),
  // Says the same once more, so that the order shows it before it is fetched again.
  update(route(orderItems), set(orderItems.reviewedBy, me(users))),
];

const entry = column('entry', 20, [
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
]);

/** Rates and reviews one line of an order. */
export const writeReview = screen('writeReview', {
  needs: [orderItems],
  header: [backBar('Star ratings')],
  body: stack(96, 0, [entry]),
});
