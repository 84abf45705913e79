import type { Page } from 'playwright-core';

/** The method of the runtime that evaluates a binding. */
const EVALUATION = 'binding';

/**
 * Changes the store while 500 values of it are drawn. Tells how many bindings are evaluated for that,
 * and how many milliseconds the store and all who follow it take.
 */
export async function measureBindings(page: Page) {
  await page.getByRole('button', { name: 'Bindings' }).click();
  await page.getByText('$').last().waitFor();
  await page.waitForTimeout(2000);

  const typeElsewhere = () =>
    page.evaluate(() => {
      const start = performance.now();
      window.bench.typeElsewhere?.(String(start));
      return performance.now() - start;
    });
  const changeRecord = () =>
    page.evaluate(() => {
      const start = performance.now();
      window.bench.changePrice(1, start);
      return performance.now() - start;
    });

  const profiler = await page.context().newCDPSession(page);
  async function countEvaluations(change: () => Promise<number>): Promise<number> {
    await profiler.send('Profiler.enable');
    await profiler.send('Profiler.startPreciseCoverage', { callCount: true });
    await change();
    await page.waitForTimeout(500);
    const { result } = await profiler.send('Profiler.takePreciseCoverage');
    await profiler.send('Profiler.disable');
    return result
      .flatMap(({ functions }) => functions)
      .filter(({ functionName }) => functionName === EVALUATION)
      .reduce((sum, { ranges }) => sum + (ranges[0]?.count ?? 0), 0);
  }

  async function measure(change: () => Promise<number>) {
    const times: number[] = [];
    for (let round = 0; round < 20; round += 1) {
      times.push(await change());
      await page.waitForTimeout(50);
    }
    // Counting slows the page down, so it comes last.
    return { times, evaluations: await countEvaluations(change) };
  }
  return { typedLetter: await measure(typeElsewhere), changedRecord: await measure(changeRecord) };
}
