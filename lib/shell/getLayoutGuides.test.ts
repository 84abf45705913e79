/** @jest-environment jsdom */
import { isPWA } from '../data/services/isPWA';
import type { GetLayoutGuides } from './getLayoutGuides';

jest.mock('../data/services/isPWA');

// With its ending: the browser's file, not the phone's.
const { getLayoutGuides }: { getLayoutGuides: GetLayoutGuides } = require('./getLayoutGuides.ts');

// Installed, the top is the larger of 0 and the page's 47. The page sets no bottom inset, which
// counts as 0, so on an iPhone the home bar's 30 wins.
test.each([
  ['a page', false, 'iPhone', undefined, { top: 0, bottom: 0 }],
  ["the previewer's phone", false, 'Linux', 'mobile', { top: 64, bottom: 0 }],
  ['an installed app', true, 'Android', undefined, { top: 47, bottom: 0 }],
  ['an installed app on iOS', true, 'iPhone', undefined, { top: 47, bottom: 30 }],
] as const)('the insets of %s', (_, isInstalled, userAgent, previewType, guides) => {
  jest.mocked(isPWA).mockReturnValue(isInstalled);
  jest.spyOn(navigator, 'userAgent', 'get').mockReturnValue(userAgent);
  // Set for all rows, though the first two must not use it, as they are not installed.
  document.documentElement.style.setProperty('--top-inset-area', '47px');
  expect(getLayoutGuides({ top: 0, bottom: 0 }, previewType)).toEqual(guides);
});
