import type { FlatList } from 'react-native';

type Measured = (x: number, y: number, width: number, height: number) => void;
type ListBox = { measureLayout(scroller: { scrollTop: number }, onSuccess: Measured): void };

/**
 * Browsers measure a list inside a list from the visible edge of the outer one; then the inner one
 * draws the wrong rows. This has it measured from the start of the content, as on the phone.
 */
export function measureInContent(list: FlatList | null): void {
  const box = list?.getNativeScrollRef() as unknown as ListBox | undefined;
  if (!box) return;
  const { measureLayout } = box;
  box.measureLayout = (scroller, onSuccess) =>
    measureLayout(scroller, (x, y, ...size) => onSuccess(x, y + scroller.scrollTop, ...size));
}
