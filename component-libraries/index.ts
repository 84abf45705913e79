import type { ComponentType } from 'react';
import * as materialComponents from './material-components';

/** The component libraries of the app: screens name a component by its library's key and its name. */
export const libraries: Record<string, Record<string, ComponentType<never>>> = {
  '@rodiruzer/ivazuzoz-urevarared': { ...materialComponents },
};
