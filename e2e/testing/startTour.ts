import type { Page } from 'playwright-core';
import { screens, type ScreenKey } from '../../app/screens/ids';
import type { Route, RouteParams } from '../../lib/data/model/Route';
import { transitions } from '../../lib/platformConstants';

/** What React keeps for a drawn component. */
interface Fiber {
  memoizedProps?: { value?: { navigate?(route: Route): void } };
  return: Fiber;
}

/**
 * Opens any screen inside the running app. Taps reach only some of them, and a link loads the page
 * anew: this calls what taps call, from the context around the middle of the screen on top.
 */
export async function startTour(page: Page, getParams: (key: ScreenKey) => RouteParams) {
  const start = await page.evaluate((): unknown => history.state);

  /** Gives the text of the page, once the screen's requests have been answered. */
  const go = (route: Route) =>
    page.evaluate(async (next) => {
      const element = document.elementFromPoint(innerWidth / 2, innerHeight / 2) ?? document.body;
      const entry = Object.entries(element).find(([name]) => name.startsWith('__reactFiber'));
      let fiber = entry?.[1] as Fiber;
      while (!fiber.memoizedProps?.value?.navigate) fiber = fiber.return;
      fiber.memoizedProps.value.navigate(next);
      do await new Promise(requestAnimationFrame);
      while (window.unfinished.requests.size > 0);
      return document.body.innerText;
    }, route);

  return {
    async open(keys: ScreenKey[]): Promise<string[]> {
      const texts: string[] = [];
      for (const key of keys) {
        const params = getParams(key);
        texts.push(await go({ target: screens[key].id, params, transition: transitions.NONE }));
      }
      return texts;
    },
    async backToStart(): Promise<void> {
      // A browser remembers fewer steps than this.
      await page.evaluate(
        (state) => dispatchEvent(new PopStateEvent('popstate', { state })),
        start,
      );
      await page.getByTestId('transition').waitFor({ state: 'detached' });
    },
  };
}
