/** Set when the app is built: without it nothing is wrapped, and drawing costs nothing more. */
const IS_ON = Boolean(process.env.EXPO_PUBLIC_RENDER_TIMINGS);
const REPORT_INTERVAL = 5_000;

let timings: Record<string, { calls: number; milliseconds: number }> = {};

/** The same function; while timings are on, its calls are counted and timed under the label. */
export function timingsWrapper<A extends unknown[], R>(
  task: (...args: A) => R,
  label: string,
): (...args: A) => R {
  if (!IS_ON) return task;
  return (...args) => {
    const start = performance.now();
    const result = task(...args);
    const timing = (timings[label] ??= { calls: 0, milliseconds: 0 });
    timing.calls += 1;
    timing.milliseconds += performance.now() - start;
    return result;
  };
}

/** Prints every few seconds what has been timed since. */
export function initTimings(): void {
  if (!IS_ON) return;
  setInterval(() => {
    if (Object.keys(timings).length > 0) console.table(timings);
    timings = {};
  }, REPORT_INTERVAL);
}
