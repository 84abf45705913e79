/*
 * Checks that row ids enter a key only for lists named in the path: plain 'text' ignores row 7.
 */
import { getInputKey } from './getInputKey';

test.each([
  ['an input', 'text', 'text'],
  ['an input in the rows of a list', ['list', 'text'], '7.text'],
])('%s belongs to the records that its screen is about', (_, objectId, key) => {
  const getKey = (...subject: number[]) =>
    getInputKey(objectId, { getSubject: () => subject, getBindingsList: () => [7] });
  expect([getKey(), getKey(3, 5)]).toEqual([key, `3.5.${key}`]);
});
