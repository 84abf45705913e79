import type { Page, Request } from 'playwright-core';

/** Tells whether no request of a page, or none to some addresses, has been open for a time. */
export function watchRequests(page: Page, addresses = /^/): (time: number) => boolean {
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
  return (time) => open.size === 0 && Date.now() - lastChange >= time;
}
