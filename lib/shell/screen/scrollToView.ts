import type { FlatList, View } from 'react-native';

/** So far below the top of the screen a field comes to stand: below the bar, with its menu in sight. */
const DISTANCE = 150;

/** Scrolls a body until a field in it can be seen as a whole. */
export function scrollToView(body: FlatList | null, field: Pick<View, 'measureLayout'>): void {
  const scroller = body?.getScrollResponder() as { getInnerViewRef?(): View | null } | undefined;
  const content = scroller?.getInnerViewRef?.();
  if (!content) return;
  field.measureLayout(content, (_, y) =>
    body?.scrollToOffset({ offset: Math.max(0, y - DISTANCE), animated: true }),
  );
}
