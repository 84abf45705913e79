import type { Locator } from 'playwright-core';

/** Waits until something can be seen as a whole, between the bars at the edges of its screen. */
export async function waitInView(target: Locator): Promise<void> {
  await target.page().waitForFunction(
    (element) => {
      const { top, bottom } = element!.getBoundingClientRect();
      return top > 56 && bottom < innerHeight - 64;
    },
    await target.elementHandle(),
  );
}
