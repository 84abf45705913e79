import type { Page, Request } from 'playwright-core';
import { waitUntilIdle } from './phone';

/**
 * Gives a function that waits until a page has dealt with all its answers, and has asked for nothing
 * more for so many milliseconds. Only some addresses may count.
 */
export function watchRequests(page: Page, time: number, addresses = /^/) {
  const open = new Set<Request>();
  let lastChange = Date.now();
  const note = (change: (request: Request) => unknown) => (request: Request) => {
    if (!addresses.test(request.url())) return;
    change(request);
    lastChange = Date.now();
  };
  const begin = note((request) => open.add(request));
  const end = note((request) => open.delete(request));
  page.on('request', begin).on('requestfinished', end).on('requestfailed', end);
  // A page that is left says nothing more of the answers that it waited for.
  page.on('domcontentloaded', () => open.clear());
  return async function waitForQuiet(quiet = time): Promise<void> {
    lastChange = Date.now();
    do await waitUntilIdle(page);
    while (open.size > 0 || Date.now() - lastChange < quiet);
  };
}
