import type { ScreenKey } from '../../../app/screens/ids';
import type { Phone } from '../phone';

/** Something that people write, on a screen that lies over Home. */
export interface Errand {
  on: ScreenKey;
  /** What they enter first. */
  enter?(phone: Phone): Promise<unknown>;
  /** The controls that they tap, one right after the other. */
  taps: (string | RegExp)[];
  /** What stands on the screen to which Back leads: Home, unless they went through another one. */
  backTo?: string;
  /** What they do next, on the same screen unless it names another. */
  then?: Partial<Pick<Errand, 'on'>> & Omit<Errand, 'on'>;
}

export type Errands = Record<string, Errand>;

export const enterText = (label: string, text: string) => (phone: Phone) => phone.type(label, text);

/** Enters a text, and a picture that may still be on its way when they tap. */
export const illustrate = (label: string, text: string) => async (phone: Phone) => {
  await phone.type(label, text);
  await phone.choosePhoto();
};
