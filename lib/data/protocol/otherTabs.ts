/** Tells which key of the device's storage another tab has changed, or that it may be any. */
export function watchTabs(onChange: (key?: string | null) => void): () => void {
  const handleChange = ({ key }: StorageEvent) => onChange(key);
  // A page that the browser has put aside hears of nothing until it is shown again.
  const handleReturn = ({ persisted }: PageTransitionEvent) => persisted && onChange();
  window.addEventListener('storage', handleChange);
  window.addEventListener('pageshow', handleReturn);
  return () => {
    window.removeEventListener('storage', handleChange);
    window.removeEventListener('pageshow', handleReturn);
  };
}

/** Runs a task while no other tab is at one of the same name. */
export async function runAlone(name: string, task: () => Promise<void>): Promise<void> {
  let hasStarted = false;
  const start = () => {
    hasStarted = true;
    return task();
  };
  try {
    await navigator.locks.request(name, start);
  } catch (failure) {
    if (hasStarted) throw failure;
    // A page inside another one, or without https, gets no locks.
    await task();
  }
}
