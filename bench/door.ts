import { scrollToEnd } from './scrollToEnd';
import { getStandstill, timeUntilDrawn } from './stopwatch';

/** What the measurements do in the store of a page. */
interface Changes {
  changePrice(productId: number, price: number): void;
  /** Types into an input that no binding reads. */
  typeElsewhere?(text: string): void;
}

const createBench = (changes: Changes) => ({
  ...changes,
  /** The first button of the start page opens the list. */
  openList: () =>
    timeUntilDrawn('$', () => document.querySelector<HTMLElement>('[role=button]')?.click()),
  redrawPrice: (price: number) => timeUntilDrawn(`$${price}`, () => changes.changePrice(1, price)),
  getStandstill,
  scrollToEnd,
});

declare global {
  interface Window {
    /** What the measurements call; times are milliseconds. */
    bench: ReturnType<typeof createBench>;
  }
}

/** Lets the measurements into a page. */
export function openDoor(changes: Changes): void {
  window.bench = createBench(changes);
}
