/*
 * Checks the margins of a bar's title for several combinations of shown icons.
 */
import { getTitleMargins } from './getTitleMargins';

const none = { left: false, right1: false, right2: false };

// A left icon alone gives 72 on the right as well, even when the title is not centred.
test.each([
  [none, true, 12, 12],
  [{ ...none, left: true }, true, 72, 72],
  [{ ...none, left: true }, false, 72, 72],
  [{ ...none, right1: true }, false, 12, 72],
  [{ ...none, right2: true }, true, 72, 72],
  [{ ...none, right1: true, right2: true }, false, 12, 100],
  [{ left: true, right1: true, right2: true }, true, 100, 100],
])('%j, centred %s: %i left, %i right', (icons, centered, marginLeft, marginRight) => {
  expect(getTitleMargins(icons, centered)).toEqual({ marginLeft, marginRight });
});
