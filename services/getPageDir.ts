import { basename } from 'node:path';

/** Where the page of an app definition is built: those of tests have folders beside the app's own. */
export const getPageDir = (definition: string): string =>
  definition === 'app' ? 'dist' : `dist-${basename(definition)}`;
