/**
 * Opens screens by link and saves their pictures, one by one and on sheets, in `test-results/screens`:
 * `npm run screens -- forum home --as shopper,guest --size 360x640`. Without names it opens them all.
 */
import { mkdirSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { chromium } from 'playwright-core';
import sharp from 'sharp';
import { folders, screens, type Folder, type ScreenKey } from '../app/screens/ids';
import { openShop } from '../e2e/testing/demoShop';
import { openScreens, type Role } from '../e2e/testing/openScreens';
import { buildWeb } from './buildWeb';
import { findChromium } from './findChromium';

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    as: { type: 'string', default: 'shopper' },
    size: { type: 'string', default: '390x844' },
    /** Without records in the route. */
    bare: { type: 'boolean' },
  },
});
/**
 * "360x640" gives 360 and 640; a size without an x, such as "360", keeps the height of 844.
 */
const [width = 390, height = 844] = values.size.split('x').map(Number);

const FOLDER = join('test-results', 'screens');
/**
 * A sheet holds 5 by 2 pictures, or one row of 5 when they are taller than 900. GAP is the height
 * of the title above a picture, and half of it parts the columns.
 */
const [COLUMNS, ROWS, GAP] = [5, height > 900 ? 1 : 2, 24];

/** A folder's name stands for its screens; where a screen has the same name, "home/" is the folder. */
function getKeys(name: string): ScreenKey[] {
  // Object.hasOwn keeps names that every object inherits, such as "toString", from passing for a
  // screen.
  if (Object.hasOwn(screens, name)) return [name as ScreenKey];
  const folder = folders[name.replace('/', '') as Folder];
  if (!folder) throw new Error(`There is neither a screen nor a folder "${name}".`);
  return Object.keys(folder) as ScreenKey[];
}

async function saveSheet(file: string, names: string[]): Promise<void> {
  const layers = names.flatMap((name, index) => {
    // At 390x844 the picture with index 6 is in the second column and row: left is 1 * 402, top is
    // 1 * 868, and the picture itself starts 24 lower, at 892, under its title.
    const left = (index % COLUMNS) * (width + GAP / 2);
    const top = Math.floor(index / COLUMNS) * (height + GAP);
    const title = `<svg width="${width}" height="${GAP}"><text x="4" y="18" font-size="16">${name}</text></svg>`;
    return [
      { input: Buffer.from(title), left, top },
      { input: join(FOLDER, `${name}.png`), left, top: top + GAP },
    ];
  });
  const size = {
    width: Math.min(COLUMNS, names.length) * (width + GAP / 2),
    height: Math.ceil(names.length / COLUMNS) * (height + GAP),
  };
  await sharp({ create: { ...size, channels: 3, background: '#cccccc' } })
    .composite(layers)
    .toFile(file);
  console.log(file);
}

async function run(): Promise<string[]> {
  const keys = (positionals.length ? positionals : Object.keys(screens)).flatMap(getKeys);
  const roles = values.as.split(',') as Role[];
  buildWeb();
  // Pictures of an earlier run go first, so that the folder shows this run alone.
  rmSync(FOLDER, { recursive: true, force: true });
  mkdirSync(FOLDER, { recursive: true });
  const shop = await openShop();
  const browser = await chromium.launch({ executablePath: findChromium() });
  const faults: string[] = [];
  try {
    for (const role of roles) {
      const found = await openScreens(browser, shop, {
        role,
        keys,
        viewport: { width, height },
        bare: values.bare,
        // The file's name has to match the names put together for the sheets below, since
        // saveSheet reads the pictures back by them.
        look: (page, key) =>
          page.screenshot({ path: join(FOLDER, `${key}-${role}.png`), animations: 'disabled' }),
      });
      faults.push(...found);
    }
  } finally {
    await browser.close();
    await shop.close();
  }
  const names = roles.flatMap((role) => keys.map((key) => `${key}-${role}`));
  // splice takes the names out of the list, which ends the loop: 23 names at 10 a sheet make
  // sheets of 10, 10 and 3.
  for (let sheet = 1; names.length > 0; sheet += 1) {
    await saveSheet(join(FOLDER, `sheet-${sheet}.png`), names.splice(0, COLUMNS * ROWS));
  }
  return faults;
}

void run().then((faults) => {
  console.log(faults.join('\n') || 'Nothing is wrong.');
  process.exitCode = faults.length > 0 ? 1 : 0;
});
