const isDrawn = (start: string): boolean =>
  Array.from(document.querySelectorAll('[dir=auto]')).some(
    (element) =>
      element.textContent?.startsWith(start) &&
      element.checkVisibility({ opacityProperty: true, visibilityProperty: true }),
  );

/** Milliseconds from an act until a text that begins so is drawn. */
export async function timeUntilDrawn(text: string, act: () => void): Promise<number> {
  const start = performance.now();
  const drawn = new Promise<void>((resolve) => {
    const observer = new MutationObserver(() => {
      if (!isDrawn(text)) return;
      observer.disconnect();
      resolve();
    });
    const everything = { attributes: true, characterData: true, childList: true, subtree: true };
    observer.observe(document.body, everything);
  });
  act();
  await drawn;
  // Reading a size has the browser lay out what is new.
  return document.body.offsetHeight && performance.now() - start;
}

const { port1, port2 } = new MessageChannel();
const waiting: (() => void)[] = [];
port1.onmessage = () => waiting.shift()?.();

/** Lets the browser do what else is due, without the delay of a timer. */
export const nextTask = () =>
  new Promise<void>((resolve) => {
    waiting.push(resolve);
    port2.postMessage(null);
  });

/** The longest time within the next half second in which the page could not answer a touch. */
export async function getStandstill(): Promise<number> {
  const end = performance.now() + 500;
  let longest = 0;
  for (let last = performance.now(); last < end;) {
    await nextTask();
    const now = performance.now();
    longest = Math.max(longest, now - last);
    last = now;
  }
  return longest;
}
