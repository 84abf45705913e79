/*
 * Runs the benchmarks and prints a table for each. The names on the command line choose from
 * `measurements`; for each choice a demo shop is opened, pages of one shared browser are measured
 * in it, and the shop is closed again. The functions in between repeat a measurement, each time in
 * a fresh page, and boil the raw times down to medians and maxima. Everything runs one after the
 * other, so that no measurement slows another.
 */
import { loadavg } from 'node:os';
import { chromium, type Browser, type Page } from 'playwright-core';
import { openShop } from '../e2e/testing/demoShop';
import { buildWeb } from '../scripts/buildWeb';
import { findChromium } from '../scripts/findChromium';
import { measureBindings } from './measureBindings';
import { measureList, type ListTimes } from './measureList';
import { measureScreens, type Account, type ScreenTimes } from './measureScreens';
import { measureStart, SLOWDOWN } from './measureStart';

/**
 * Odd numbers, so that the median is a time that was really measured, with as many below it as
 * above: of 11 sorted times it is the one at index 5.
 */
const ROUNDS = 11;
const STARTS = 5;
const WALKS = 5;

/**
 * Works on a copy, as sorting in place would reorder the caller's times. Without the comparison,
 * numbers would be sorted as text, with 100 before 20.
 */
const sort = (times: number[]) => [...times].sort((a, b) => a - b);
/**
 * For an even number of times this is the upper of the two in the middle: index 10 of 20. No times
 * at all give NaN, which the table then shows.
 */
const getMedian = (times: number[]) => sort(times)[Math.floor(times.length / 2)] ?? NaN;
const round = (value: number) => Number(value.toFixed(1));

/** Measures in a new page, which has nothing in its memory yet. */
async function visit<T>(browser: Browser, address: string, measure: (page: Page) => Promise<T>) {
  // A page opened straight from the browser gets a context of its own, so cookies, storage and
  // cache do not carry over from one visit to the next.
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
    // The two visits wait for each other and alternate, so a machine that grows slower or busier
    // over time weighs on both sides alike.
    rounds.push({
      drawn: await visit(browser, address, measureList),
      handwritten: await visit(browser, `${address}/?handwritten`, measureList),
    });
  }
  // Throws the times of all rounds together before picking one: five letters in each of 11 rounds
  // make 55 times. The ratio comes from the unrounded figures, and above 1 the drawn page is the
  // slower one.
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
      // A price on the page means that products have arrived; the second after it lets the first
      // drawing settle before the scrolling starts.
      await page.getByText('$').first().waitFor();
      await page.waitForTimeout(1000);
      const { frames, ...rest } = await page.evaluate(() => window.bench.scrollToEnd());
      // The frames' own times add up to the time spent moving, without the rest at the end. 120
      // frames in 2000 milliseconds make 1000 * 120 / 2000 = 60 a second.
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
  // Only the figures of this second pass are returned.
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

async function timeStart(browser: Browser, address: string) {
  const starts: Awaited<ReturnType<typeof measureStart>>[] = [];
  for (let count = 0; count < STARTS; count += 1) {
    // Starts on an empty page, because the processor must be slowed before the app loads;
    // `measureStart` then goes to the address itself.
    starts.push(await visit(browser, 'about:blank', (page) => measureStart(page, address)));
  }
  // The first visit finds an empty cache, the second what the first has left there. Script size
  // and time each get their own median, so the two may come from different starts.
  const describe = (which: 'first' | 'second') => ({
    'kB of script': Math.round(getMedian(starts.map((start) => start[which].script)) / 1000),
    'milliseconds until Welcome': Math.round(
      getMedian(starts.map((start) => start[which].welcome)),
    ),
  });
  return { 'first visit': describe('first'), 'second visit': describe('second') };
}

async function timeScreens(browser: Browser, address: string, account: Account) {
  const walks: Record<string, ScreenTimes>[] = [];
  for (let count = 0; count < WALKS; count += 1) {
    walks.push(await visit(browser, address, (page) => measureScreens(page, account)));
  }
  const describe = (screen: string) => {
    // A screen that a walk has no time for counts as NaN, and a single NaN makes 'at the latest'
    // NaN too.
    const getTimes = (until: keyof ScreenTimes) =>
      walks.map((times) => Math.round(times[screen]?.[until] ?? NaN));
    return {
      'is drawn': getMedian(getTimes('opened')),
      'stands still': getMedian(getTimes('still')),
      'at the latest': Math.max(...getTimes('still')),
    };
  };
  // The first walk gives the names and the order of the rows; the other walks are looked up by
  // those names.
  return Object.fromEntries(Object.keys(walks[0] ?? {}).map((name) => [name, describe(name)]));
}

interface Measurement {
  title: string;
  /** The folder of the definition that is measured. */
  definition: string;
  /**
   * A measurement that needs no account simply leaves out the last parameter.
   */
  measure(browser: Browser, address: string, account: Account): Promise<object>;
}

/**
 * The keys are the names for the command line. Measurements run in this order, whatever the order
 * of the names.
 */
const measurements: Record<string, Measurement> = {
  start: {
    title: `The start, with the processor slowed ${SLOWDOWN} times`,
    definition: 'app',
    measure: timeStart,
  },
  screens: {
    title: 'Milliseconds from a tap until the new screen',
    definition: 'app',
    measure: timeScreens,
  },
  list: {
    title: 'A list of 500 products, in milliseconds',
    definition: 'bench',
    measure: compareLists,
  },
  scrolling: {
    title: 'Scrolling through 500 products',
    definition: 'bench',
    measure: measureScrolling,
  },
  bindings: {
    title: '500 drawn bindings over 5,000 records',
    definition: 'bench',
    measure: countEvaluations,
  },
};

/** Takes a measurement in a demo shop of its own, and prints it. */
async function take(browser: Browser, { title, definition, measure }: Measurement) {
  buildWeb(definition);
  const { address, account, close } = await openShop(definition);
  try {
    const figures = await measure(browser, address, account);
    // Whatever else keeps the machine busy is in the figures too.
    console.log(`${title} (load of the machine: ${round(loadavg()[0] ?? NaN)}):`);
    console.table(figures);
  } finally {
    // The shop closes after a failure too. The error then travels on through `run`, which closes
    // the browser, and the remaining measurements are not taken.
    await close();
  }
}

/** Takes all measurements, or those whose names are given. */
async function run(names: string[]): Promise<void> {
  const browser = await chromium.launch({ executablePath: findChromium() });
  try {
    for (const [name, measurement] of Object.entries(measurements)) {
      if (!names.length || names.includes(name)) await take(browser, measurement);
    }
  } finally {
    await browser.close();
  }
}

// The first two arguments are Node and the script. With `list start` after them, the start is
// measured first and then the list; with nothing after them, everything is.
void run(process.argv.slice(2));
