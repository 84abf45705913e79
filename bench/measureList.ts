import type { Page } from 'playwright-core';

/** The milliseconds of each step, one for each time that it was taken. */
export type ListTimes = Record<'firstRow' | 'changedRecord' | 'typedLetter', number[]>;

/** Opens the product list of a page, changes one of its records, and searches it. */
export async function measureList(page: Page): Promise<ListTimes> {
  await page.getByRole('button', { name: 'Products' }).waitFor();
  await page.waitForTimeout(1000);
  const firstRow = await page.evaluate(() => window.bench.openList());
  await page.waitForTimeout(2000);

  const changedRecord: number[] = [];
  for (const price of [901, 902, 903, 904, 905]) {
    changedRecord.push(await page.evaluate((next) => window.bench.redrawPrice(next), price));
    await page.waitForTimeout(100);
  }

  const typedLetter: number[] = [];
  await page.getByPlaceholder('Search...').focus();
  for (const letter of 'dress') {
    const standstill = page.evaluate(() => window.bench.getStandstill());
    await page.keyboard.press(letter);
    typedLetter.push(await standstill);
  }
  return { firstRow: [firstRow], changedRecord, typedLetter };
}
