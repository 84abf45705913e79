import { breakTitle } from './breakTitle';

test.each([
  ['Summer dress', 20, 'Summer dress', ''],
  ['Summer dress for long evenings', 20, 'Summer dress for ', 'long evenings'],
  // A space right after the limit still breaks the title there.
  ['Summer dress for evenings', 12, 'Summer dress ', 'for evenings'],
  ['Supercalifragilisticexpialidocious', 20, '', 'Supercalifragilisticexpialidocious'],
])('%s at %i', (title, limit, start, rest) => {
  expect(breakTitle(title, limit)).toEqual([start, rest]);
});
