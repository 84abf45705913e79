import type { ComponentType } from 'react';
import * as htmlRenderer from './html-renderer';
import * as imageSlider from './image-slider';
import * as markdown from './markdown';
import * as materialComponents from './material-components';
import * as multiselectDropdown from './multiselect-dropdown';
import * as navigation from './navigation';
import * as payments from './payments';
import * as qrcodeGenerator from './qrcode-generator';
import * as starRating from './star-rating';
import * as viewmore from './viewmore';
import * as zoomableImage from './zoomable-image';

/** The component libraries of the app: screens name a component by its library's key and its name. */
export const libraries: Record<string, Record<string, ComponentType<never>>> = {
  '@rodiruzer/ivazuzoz-urevarared': materialComponents,
  '@tovra/navigation': navigation,
  '@velmarapp/stripe-component': payments,
  'image-slider': imageSlider,
  markdownLib: markdown,
  'multiselect-dropdown': multiselectDropdown,
  'quenbrisk-html-renderer': htmlRenderer,
  'quenbrisk-qrcode-generator': qrcodeGenerator,
  'star-rating': starRating,
  viewmorelib: viewmore,
  zoomableimagelib: zoomableImage,
};
