import { isDeepStrictEqual } from 'node:util';
import type { Page } from 'playwright-core';

/** Keeps count of what a page has begun and not ended. It runs before the page's own code. */
const KEEP_COUNT = `{
  const timers = new Map();
  for (const [start, stop, repeats] of [
    ['setTimeout', 'clearTimeout'],
    ['setInterval', 'clearInterval', true],
    ['requestAnimationFrame', 'cancelAnimationFrame'],
  ]) {
    const [begin, end] = [window[start], window[stop]];
    // Frames have numbers of their own.
    const name = (id) => (start === 'requestAnimationFrame' ? 'frame ' : 'timer ') + id;
    window[start] = (run, ...rest) => {
      const id = begin((...given) => {
        if (!repeats) timers.delete(name(id));
        run(...given);
      }, ...rest);
      timers.set(name(id), [start, rest[0], run].join(' '));
      return id;
    };
    window[stop] = (id) => {
      timers.delete(name(id));
      end(id);
    };
  }

  const requests = new Set();
  const { send } = XMLHttpRequest.prototype;
  XMLHttpRequest.prototype.send = function (body) {
    requests.add(this);
    this.addEventListener('loadend', () => requests.delete(this));
    send.call(this, body);
  };
  window.unfinished = { timers, requests };
}`;

declare global {
  interface Window {
    unfinished: { timers: Map<string, string>; requests: Set<XMLHttpRequest> };
  }
}

interface Leftovers {
  /** The delay and the code of each. */
  timers: string[];
  /** Those of the window and the document, which outlive every screen. */
  listeners: number;
  /** Parts of the page that have left it, and are still held. */
  parts: number;
}

const PATIENCE = 10_000;

/** The prototypes of other nodes are not in a page either. */
const COUNT_PARTS = `new Set(
  this
    .filter((node) => !Object.hasOwn(node, 'constructor') && !node.isConnected)
    .map((node) => node.getRootNode())
).size`;

/** Tells what a page holds on to. Call it before the page is loaded. */
export async function watchLeftovers(page: Page) {
  await page.addInitScript(KEEP_COUNT);
  const browser = await page.context().newCDPSession(page);

  /** Calls a function of the page with all objects of a kind that can still be reached. */
  async function count(prototype: string, counter: string): Promise<number> {
    const objectGroup = 'count';
    const { result } = await browser.send('Runtime.evaluate', {
      expression: prototype,
      objectGroup,
    });
    const { objects } = await browser.send('Runtime.queryObjects', {
      prototypeObjectId: result.objectId ?? '',
      objectGroup,
    });
    const { result: number } = await browser.send('Runtime.callFunctionOn', {
      objectId: objects.objectId,
      functionDeclaration: `function () { return ${counter}; }`,
    });
    await browser.send('Runtime.releaseObjectGroup', { objectGroup });
    return number.value;
  }

  async function countListeners(target: string): Promise<number> {
    const { result } = await browser.send('Runtime.evaluate', { expression: target });
    const { listeners } = await browser.send('DOMDebugger.getEventListeners', {
      objectId: result.objectId ?? '',
    });
    return listeners.length;
  }

  async function look(): Promise<Leftovers> {
    const parts = await count('Node.prototype', COUNT_PARTS);
    const listeners = (await countListeners('window')) + (await countListeners('document'));
    const timers = await page.evaluate(() => [...window.unfinished.timers.values()]);
    return { timers, listeners, parts };
  }

  /** Gives toasts and fades the time to end, until it finds the same twice in a row. */
  async function getLeftovers(): Promise<Leftovers> {
    const end = Date.now() + PATIENCE;
    for (let last = await look(); ;) {
      await page.waitForTimeout(250);
      const found = await look();
      const isStill = found.timers.length === 0 && isDeepStrictEqual(found, last);
      if (isStill || Date.now() > end) return found;
      last = found;
    }
  }

  return { getLeftovers, countObjects: () => count('Object.prototype', 'this.length') };
}
