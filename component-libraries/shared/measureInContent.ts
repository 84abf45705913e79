import type { FlatList } from 'react-native';

interface Scroller {
  scrollTop: number;
}

interface ListBox {
  measureLayout?: (
    scroller: Scroller,
    onSuccess: (x: number, y: number, width: number, height: number) => void,
  ) => void;
}

/**
 * In a browser a list inside a list is measured from what is visible of the outer one, and then
 * draws the wrong rows. This has it measured from the start of the content, as on the phone.
 */
export function measureInContent(list: FlatList | null): void {
  const box = list?.getNativeScrollRef() as ListBox | null | undefined;
  const measure = box?.measureLayout;
  if (!box || !measure) return;
  box.measureLayout = (scroller, onSuccess) =>
    measure(scroller, (x, y, width, height) => onSuccess(x, y + scroller.scrollTop, width, height));
}
