import type { FlatList, View } from 'react-native';

/** Scrolls a body until a view in it stands so far below the top. */
export function scrollToView(body: FlatList | null, view: View, distance: number): void {
  const scroller = body?.getScrollResponder() as { getInnerViewRef?(): View | null } | undefined;
  const content = scroller?.getInnerViewRef?.();
  if (!content) return;
  view.measureLayout(content, (_, y) =>
    body?.scrollToOffset({ offset: Math.max(0, y - distance), animated: true }),
  );
}
