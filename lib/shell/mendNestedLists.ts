import { VirtualizedList } from 'react-native';

/** What React Native for browsers adds to a list, and does not tell of in its types. */
interface BrowserList {
  setupWebWheelHandler?(): void;
  _isNestedWithSameOrientation(): boolean;
}

/**
 * In a browser a list looks for its scroll view twenty times a second until it has one. A list inside
 * a list never has: it would go on for ever, and keep its whole screen in memory.
 */
export function mendNestedLists(): void {
  const lists = VirtualizedList.prototype as unknown as BrowserList;
  const lookForScrollView = lists.setupWebWheelHandler;
  if (!lookForScrollView) return;
  lists.setupWebWheelHandler = function (this: BrowserList) {
    if (!this._isNestedWithSameOrientation()) lookForScrollView.call(this);
  };
}
