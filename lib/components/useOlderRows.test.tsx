/*
 * Renders the hook over the rows 3, 4 and 5, swaps in other rows, and checks the first distance it
 * scrolls by.
 */
import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import type { View } from 'react-native';
import { ScreenContext, useScreen } from '../context';
import { useOlderRows } from './useOlderRows';

const ROW = 50;

test.each([
  ['an older page comes', [1, 2, 3, 4, 5], 2 * ROW],
  ['a new message comes', [3, 4, 5, 6], undefined],
  ['the oldest message is deleted', [4, 5], undefined],
  ['another conversation takes its place', [7, 8], 2 * ROW],
])('how far a conversation scrolls when %s', (_, ids, distance) => {
  const scrollBy = jest.fn();
  const Screen = ({ children }: PropsWithChildren) => (
    <ScreenContext.Provider value={{ ...useScreen(), scrollBy }}>{children}</ScreenContext.Provider>
  );
  const box = { offsetHeight: 0 };
  const useRows = (records: { id: number }[]) => {
    const { ref } = useOlderRows(records, true);
    // Set while rendering, so the layout effect already measures the new rows: five make 250, less
    // the 150 before, is 100.
    box.offsetHeight = records.length * ROW;
    ref.current = box as View;
  };
  const toRecords = (rows: number[]) => rows.map((id) => ({ id }));
  const { rerender } = renderHook(useRows, {
    wrapper: Screen,
    initialProps: toRecords([3, 4, 5]),
  });
  // The first rows count as wholly new and scroll by 150, which is not under test.
  scrollBy.mockClear();
  rerender(toRecords(ids));
  expect(scrollBy.mock.calls[0]?.[0]).toBe(distance);
});
