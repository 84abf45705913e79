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

/** Runs a task while no other tab is at one of the same name, where the browser can tell. */
export async function runAlone(name: string, task: () => Promise<void>): Promise<void> {
  const { locks } = navigator as Partial<Navigator>;
  await (locks ? locks.request(name, task) : task());
}
