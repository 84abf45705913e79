import type { ScreenDefinition } from '../../lib/types';
import { accountScreens } from './account';
import { cartScreens } from './cart';
import { shopScreens } from './shop';

/** All screens that the app has, by id. */
export const screenDefinitions: Record<string, ScreenDefinition> = Object.fromEntries(
  [...accountScreens, ...shopScreens, ...cartScreens].map((screen) => [screen.id, screen]),
);
