import { setTimeout as sleep } from 'node:timers/promises';
import type { Page, Request } from 'playwright-core';

export const RECORDS = '**/api/databases/**';

export const isWrite = (request: Request) =>
  request.method() !== 'GET' && request.url().includes('/tables/');

/** The way between the phone and the database service, and what can go wrong on it. */
export async function openLine(page: Page) {
  const line = { isDown: false, losesAnswers: false, delay: 0, writes: [] as string[] };
  await page.route(RECORDS, async (route) => {
    if (line.isDown) return route.abort();
    if (isWrite(route.request())) line.writes.push(route.request().method());
    const { losesAnswers, delay } = line;
    // The journey may end while an answer is on its way.
    const response = await route.fetch().catch(() => undefined);
    await sleep(delay);
    return losesAnswers || !response ? route.abort() : route.fulfill({ response });
  });
  return line;
}
