import { findOnPath, install } from './programs';

const findBrowser = () => findOnPath('chromium', 'chromium-browser', 'google-chrome');

/** The browser for the journeys: CHROMIUM_PATH, one on the PATH, or a newly installed one. */
export function findChromium(): string {
  const found = process.env.CHROMIUM_PATH ?? findBrowser();
  if (found) return found;
  const missing = new Error('Found no chromium. Install it, or set CHROMIUM_PATH to its program.');
  install('chromium', missing);
  const installed = findBrowser();
  if (!installed) throw missing;
  return installed;
}
