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
  listeners: number;
  /** Also those that have left the document, and are still held. */
  nodes: number;
}

const PATIENCE = 10_000;

/** Tells what a page holds on to. Call it before the page is loaded. */
export async function watchLeftovers(page: Page) {
  await page.addInitScript(KEEP_COUNT);
  const browser = await page.context().newCDPSession(page);

  /** The objects of the page's code that can still be reached. */
  async function countObjects(): Promise<number> {
    const objectGroup = 'count';
    const { result } = await browser.send('Runtime.evaluate', {
      expression: 'Object.prototype',
      objectGroup,
    });
    const { objects } = await browser.send('Runtime.queryObjects', {
      prototypeObjectId: result.objectId ?? '',
      objectGroup,
    });
    const { result: length } = await browser.send('Runtime.callFunctionOn', {
      objectId: objects.objectId,
      functionDeclaration: 'function () { return this.length; }',
    });
    await browser.send('Runtime.releaseObjectGroup', { objectGroup });
    return length.value;
  }

  async function look(): Promise<Leftovers> {
    await browser.send('HeapProfiler.collectGarbage');
    const { nodes, jsEventListeners: listeners } = await browser.send('Memory.getDOMCounters');
    const timers = await page.evaluate(() => [...window.unfinished.timers.values()]);
    return { timers, listeners, nodes };
  }

  /** Gives toasts and fades the time to end, until it finds what is expected twice in a row. */
  async function getLeftovers(isExpected: (found: Leftovers) => boolean): Promise<Leftovers> {
    const end = Date.now() + PATIENCE;
    for (let last = await look(); ;) {
      await page.waitForTimeout(250);
      const found = await look();
      if ((isExpected(found) && isDeepStrictEqual(found, last)) || Date.now() > end) return found;
      last = found;
    }
  }

  return { getLeftovers, countObjects };
}
