import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium, type Browser, type Page } from 'playwright-core';
import { buildWeb } from '../scripts/buildWeb';
import { findChromium } from '../scripts/findChromium';
import { startServices } from '../services/testing/startServices';
import { measureBindings } from './measureBindings';
import { measureList, type ListTimes } from './measureList';
import { measureScreens, type Account } from './measureScreens';

const ROUNDS = 11;
const WALKS = 3;

const sort = (times: number[]) => [...times].sort((a, b) => a - b);
const getMedian = (times: number[]) => sort(times)[Math.floor(times.length / 2)] ?? NaN;
const round = (value: number) => Number(value.toFixed(1));

/** Measures in a new page, which has nothing in its memory yet. */
async function visit<T>(browser: Browser, address: string, measure: (page: Page) => Promise<T>) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await page.goto(address);
  const result = await measure(page);
  await page.close();
  return result;
}

/** The page that the runtime draws beside the one written by hand, in turns. */
async function compareLists(browser: Browser, address: string) {
  const rounds: Record<'drawn' | 'handwritten', ListTimes>[] = [];
  for (let count = 0; count < ROUNDS; count += 1) {
    rounds.push({
      drawn: await visit(browser, address, measureList),
      handwritten: await visit(browser, `${address}/?handwritten`, measureList),
    });
  }
  const compare = (step: keyof ListTimes, pick = getMedian) => {
    const drawn = pick(rounds.flatMap((times) => times.drawn[step]));
    const handwritten = pick(rounds.flatMap((times) => times.handwritten[step]));
    return {
      drawn: round(drawn),
      handwritten: round(handwritten),
      ratio: round(drawn / handwritten),
    };
  };
  return {
    'until the first row is drawn': compare('firstRow'),
    'until a changed record is drawn': compare('changedRecord'),
    'longest standstill for a typed letter': compare('typedLetter'),
    'the same for the slowest letter': compare('typedLetter', (times) => Math.max(...times)),
  };
}

async function measureScrolling(browser: Browser, address: string) {
  const scroll = (button: string, query = '') =>
    visit(browser, `${address}/${query}`, async (page) => {
      await page.getByRole('button', { name: button }).click();
      await page.getByText('$').first().waitFor();
      await page.waitForTimeout(1000);
      const { frames, ...rest } = await page.evaluate(() => window.bench.scrollToEnd());
      const duration = frames.reduce((sum, time) => sum + time, 0);
      return {
        'frames a second': round((1000 * frames.length) / duration),
        'longest frame': round(Math.max(...frames)),
        'frames with a gap': rest.gaps,
        'most products drawn': rest.mostDrawn,
      };
    });
  const scrollAll = async () => ({
    'list, drawn': await scroll('Products'),
    'list, handwritten': await scroll('Products', '?handwritten'),
    'grid of pictures, drawn': await scroll('Grid'),
  });
  // The first time the service is busy making the pictures.
  await scrollAll();
  return scrollAll();
}

async function countEvaluations(browser: Browser, address: string) {
  const { typedLetter, changedRecord } = await visit(browser, address, measureBindings);
  const describe = ({ evaluations, times }: typeof typedLetter) => ({
    evaluated: evaluations,
    milliseconds: round(getMedian(times)),
  });
  return {
    'a letter typed elsewhere': describe(typedLetter),
    'one changed record': describe(changedRecord),
  };
}

async function timeScreens(browser: Browser, address: string, account: Account) {
  const walks: Record<string, number>[] = [];
  for (let count = 0; count < WALKS; count += 1) {
    walks.push(await visit(browser, address, (page) => measureScreens(page, account)));
  }
  const getTimes = (screen: string) => walks.map((times) => Math.round(times[screen] ?? NaN));
  return Object.fromEntries(
    Object.keys(walks[0] ?? {}).map((screen) => [screen, getTimes(screen)]),
  );
}

/** Serves a definition, with a new demo shop, for as long as it is measured. */
async function serve(
  definition: string,
  measure: (address: string, account: Account) => Promise<void>,
) {
  buildWeb(definition);
  const dataDir = mkdtempSync(join(tmpdir(), 'korve-'));
  const { service, address, account } = await startServices(dataDir, { definition });
  try {
    await measure(address, account);
  } finally {
    service.kill();
    await once(service, 'exit');
    rmSync(dataDir, { recursive: true });
  }
}

async function run(): Promise<void> {
  const browser = await chromium.launch({ executablePath: findChromium() });
  await serve('app', async (address, account) => {
    console.log(`From a tap until the new screen stands still, in milliseconds, ${WALKS} times:`);
    console.table(await timeScreens(browser, address, account));
  });
  await serve('bench', async (address) => {
    console.log('A list of 500 products, in milliseconds:');
    console.table(await compareLists(browser, address));
    console.log('Scrolling through 500 products:');
    console.table(await measureScrolling(browser, address));
    console.log('500 drawn bindings over 5,000 records:');
    console.table(await countEvaluations(browser, address));
  });
  await browser.close();
}

void run();
