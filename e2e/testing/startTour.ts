import type { Page } from 'playwright-core';
import { screens, type ScreenKey } from '../../app/screens/ids';
import type { Route, RouteParams } from '../../lib/data/context';
import { NAVIGATION_BACK, transitions } from '../../lib/platformConstants';

/** What React keeps for a drawn component. */
interface Fiber {
  memoizedProps?: { value?: { navigate?(route: Route): void } };
  return: Fiber;
}

/**
 * Opens any screen inside the running app. Taps reach only some of them, and a link loads the page
 * anew: this takes the function that taps call from the context around a button.
 */
export async function startTour(page: Page, getParams: (key: ScreenKey) => RouteParams) {
  const navigator = await page
    .getByRole('button')
    .first()
    .evaluateHandle((button) => {
      const entry = Object.entries(button).find(([name]) => name.startsWith('__reactFiber'));
      let fiber = entry?.[1] as Fiber;
      while (!fiber.memoizedProps?.value?.navigate) fiber = fiber.return;
      return fiber.memoizedProps.value.navigate;
    });

  /** Gives the text of the page, once the screen's requests have been answered. */
  const go = (route: Route, times = 1) =>
    navigator.evaluate(
      async (navigate, step) => {
        for (let count = 0; count < step.times; count += 1) navigate(step.route);
        do await new Promise(requestAnimationFrame);
        while (window.unfinished.requests.size > 0);
        return document.body.innerText;
      },
      { route, times },
    );

  let opened = 0;
  return {
    async open(keys: ScreenKey[]): Promise<string[]> {
      const texts: string[] = [];
      for (const key of keys) {
        const params = getParams(key);
        texts.push(await go({ target: screens[key].id, params, transition: transitions.NONE }));
      }
      opened += keys.length;
      return texts;
    },
    async backToStart(): Promise<void> {
      // Some screens open another one by themselves.
      await go({ target: NAVIGATION_BACK }, 2 * opened);
      opened = 0;
      await page.getByTestId('transition').waitFor({ state: 'detached' });
    },
  };
}
