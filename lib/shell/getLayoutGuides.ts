import type { LayoutGuides } from '../data/context';
import { isPWA } from '../data/services/isPWA';
import type { PreviewType } from '../types';

/** The insets that screens keep free, from those that the platform tells. */
export type GetLayoutGuides = (insets: LayoutGuides, previewType?: PreviewType) => LayoutGuides;

/** The status bar of the phone that the previewer draws around the app. */
const PREVIEW_INSET = 64;
/** The bar by which an installed web app is left on iOS. */
const HOME_BAR = 30;

const readInset = (name: string) =>
  parseFloat(getComputedStyle(document.documentElement).getPropertyValue(name)) || 0;

/** An installed web app fills the display: its page may say what is to stay free. */
export const getLayoutGuides: GetLayoutGuides = ({ top, bottom }, previewType) => {
  if (!isPWA()) return { top: previewType === 'mobile' ? PREVIEW_INSET : top, bottom };
  const homeBar = /iPad|iPhone|iPod/.test(navigator.userAgent) ? HOME_BAR : 0;
  return {
    top: Math.max(top, readInset('--top-inset-area')),
    bottom: Math.max(bottom, homeBar, readInset('--bottom-inset-area')),
  };
};
