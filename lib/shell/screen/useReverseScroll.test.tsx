/*
 * Checks the scroll arithmetic against a fake list whose node reports a new height at once but can
 * scroll there only a frame later. This gap makes a scroll that comes too early stop at the old
 * end, as the tests need.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import type { FlatList, NativeScrollEvent } from 'react-native';
import { Provider } from 'react-redux';
import { makeStore } from '../initializeStore';
import { scrollBy, useReverseScroll } from './useReverseScroll';

/** A list on a phone, which scrolls before it draws what is new, and only as far as it has drawn. */
function createList(height: number) {
  const node = { scrollTop: 0, scrollHeight: height, clientHeight: 700 };
  let drawnHeight = height;
  const list = {
    getNativeScrollRef: () => node,
    scrollToOffset({ offset }: { offset: number }) {
      // Stops at the drawn end: with 1400 drawn and 700 in view, no offset goes beyond 700.
      node.scrollTop = Math.max(0, Math.min(offset, drawnHeight - node.clientHeight));
    },
  };
  const grow = (rows: number) => {
    node.scrollHeight += rows;
    requestAnimationFrame(() => (drawnHeight = node.scrollHeight));
  };
  return { list: list as unknown as FlatList, node, grow };
}

const wrapper = ({ children }: PropsWithChildren) => (
  <Provider store={makeStore()}>{children}</Provider>
);

beforeEach(() => jest.useFakeTimers());

test('what the user reads stays in its place when as many older rows come', () => {
  const { list, node, grow } = createList(1400);
  node.scrollTop = 30;
  grow(1400);
  // The target is 30 + 1400 = 1430, beyond the old end at 700, so scrollBy waits two frames. By
  // then 2800 are drawn and the target can be reached.
  scrollBy(list, 1400);
  jest.runAllTimers();
  expect(node.scrollTop).toBe(1430);
});

test('a conversation starts at its end, and stays there when it grows', () => {
  const { list, node, grow } = createList(0);
  const { result } = renderHook(() => useReverseScroll({ current: list }, true, true), { wrapper });
  for (const end of [1300, 1400]) {
    // Makes the content end + 700 high, so that its last offset is end: it grows by 2000 first,
    // then by 100.
    grow(end + 700 - node.scrollHeight);
    // The end has moved away, and nobody has scrolled.
    const event = {
      contentOffset: { x: 0, y: node.scrollTop },
      contentSize: { width: 390, height: node.scrollHeight },
      layoutMeasurement: { width: 390, height: node.clientHeight },
    };
    // In the second round the end is 2100 - 1300 - 700 = 100 away, more than NEAR, but the offset
    // has not gone down, so the hook still counts the user as at the end.
    result.current.follow(event as NativeScrollEvent);
    act(() => result.current.stayAtEnd());
    act(() => jest.runAllTimers());
    expect(node.scrollTop).toBe(end);
  }
});
