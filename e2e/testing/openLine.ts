import { setTimeout as sleep } from 'node:timers/promises';
import type { Page, Request } from 'playwright-core';

export const RECORDS = '**/api/databases/**';

/** Whether a request changes something. A form may only ask whether its values would do. */
export const isWrite = (request: Request) =>
  request.method() !== 'GET' && /\/databases\/(?!.*validateMode)/.test(request.url());

/** The way between the phone and its services, and what can go wrong on it. */
export async function openLine(page: Page, addresses: string | RegExp = RECORDS) {
  const line = { isDown: false, losesAnswers: false, delay: 0, writes: [] as string[] };
  await page.route(addresses, async (route) => {
    if (line.isDown) return route.abort();
    if (isWrite(route.request())) line.writes.push(route.request().method());
    const { losesAnswers, delay } = line;
    // The page may be left, and the journey may end, while an answer is on its way.
    const response = await route.fetch().catch(() => undefined);
    await sleep(delay);
    const isLost = losesAnswers || !response;
    await (isLost ? route.abort() : route.fulfill({ response })).catch(() => undefined);
  });
  return line;
}
