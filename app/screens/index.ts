import type { ScreenDefinition } from '../../lib/types';
import { accountScreens } from './account';

/** All screens that the app has, by id. */
export const screenDefinitions: Record<string, ScreenDefinition> = Object.fromEntries(
  [...accountScreens].map((screen) => [screen.id, screen]),
);
