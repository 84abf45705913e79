import type { AppDefinition, ScreenDefinition } from '../../types';

/** The app's screen for a target, if there is one: a link may name anything, also "constructor". */
export const findScreen = (
  { components }: AppDefinition,
  target = '',
): ScreenDefinition | undefined =>
  Object.hasOwn(components, target) ? components[target] : undefined;
