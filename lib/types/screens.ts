import type { keyboardBehaviors, statusBarStyles } from '../platformConstants';
import type { ActionGroup, ActionRef } from './actions';
import type { ValueOf } from './basics';
import type { ScreenObject } from './objects';
import type { Binding } from './values';

export interface ScreenDefinition {
  id: string;
  name: string;
  type: 'component';
  /** Each layer holds one wrapper; the fixed layer may be empty. */
  layout: { body: ScreenObject[]; fixed: ScreenObject[] };
  /** All objects in one list, as they stand in the two layers. */
  objects: ScreenObject[];
  /** Lists and forms stand under their object's id, all other bindings under their own. */
  dataBindings: Record<string, Binding>;
  /** Every action group of the screen, by the id of the object that owns it. */
  actions: Record<string, Record<string, ActionGroup>>;
  componentActions?: Record<string, ActionGroup>;
  onVisit?: ActionRef | null;
  /** Route parameters without which the screen has nothing to show. */
  requiredParams?: string[];
  /** Route parameters of the records that what is entered belongs to; without a list, the required ones. */
  subject?: string[];
  /** The body lies in the middle, at the top or at the foot of the dimmed screen below; a tap beside it goes back. */
  overlay?: 'card' | 'topCard' | 'sheet';
  backgroundColor?: string;
  backgroundImage?: string;
  backgroundSize?: 'cover' | 'contain';
  backgroundPositionX?: 'left' | 'center' | 'right';
  backgroundPositionY?: 'top' | 'center' | 'bottom';
  statusBarStyle?: ValueOf<typeof statusBarStyles>;
  keyboardBehavior?: ValueOf<typeof keyboardBehaviors>;
  /** The newest is at the end: the body starts there, and paged lists come from their end. */
  reverseScroll?: boolean;
  /** "0.3" marks a responsive screen. */
  layoutVersion?: string;
  width: number;
  height: number;
}
