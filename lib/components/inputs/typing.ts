import type { TextInputProps } from 'react-native';
import { inputTypes } from '../../platformConstants';
import type { InputAttributes } from '../../types';

type InputType = NonNullable<InputAttributes['inputType']>;

/** How the keyboard helps with each kind of text. */
export const keyboards: Record<InputType, TextInputProps> = {
  [inputTypes.DEFAULT]: { autoCapitalize: 'sentences' },
  [inputTypes.LOWERCASE]: { autoCapitalize: 'none' },
  [inputTypes.NUMBER]: { keyboardType: 'numeric' },
  [inputTypes.PHONE]: { keyboardType: 'phone-pad' },
  [inputTypes.EMAIL]: {
    keyboardType: 'email-address',
    autoCapitalize: 'none',
    autoCorrect: false,
    autoComplete: 'email',
  },
  [inputTypes.PASSWORD]: {
    secureTextEntry: true,
    autoCapitalize: 'none',
    autoCorrect: false,
    autoComplete: 'current-password',
  },
  [inputTypes.UPPERCASE]: { autoCapitalize: 'characters', autoCorrect: false },
};

/** Whether a text may stand in a number field: a number, or the beginning of one. */
export const validateNumberInputValue = (text: string): boolean => /^-?\d*\.?\d*$/.test(text);

/** The digits of a phone number, however it is written: no point in it is that of a decimal. */
const getDigits = (text: string): string =>
  text
    .replace(/[^\d()]/g, '')
    // Behind the code of a country, "(0)" is not dialled.
    .replace(/(\d)\(0\)/, '$1')
    // While it is typed, its bracket has to stay until it is closed.
    .replace(/(?!\(0?$)\D/g, '');

/** The text that a field takes over from a typed or stored one; nothing when it refuses it. */
export function sanitizeValue(
  text: string,
  { inputType, maxLength }: Pick<InputAttributes, 'inputType' | 'maxLength'>,
): string | undefined {
  // Keyboards put a space behind a suggested address.
  if (inputType === inputTypes.EMAIL) text = text.replace(/\s/g, '');
  if (inputType === inputTypes.LOWERCASE) text = text.toLowerCase();
  if (inputType === inputTypes.PHONE) {
    const digits = getDigits(text);
    if (text && !digits) return undefined;
    text = digits;
  }
  if (inputType === inputTypes.NUMBER) {
    // A price is pasted with its currency and the commas between its thousands.
    const number = text.replace(/(?!^-)[^\d.]/g, '');
    if ((text && !number) || !validateNumberInputValue(number)) return undefined;
    text = number;
  }
  if (inputType === inputTypes.UPPERCASE) text = text.toUpperCase();
  return maxLength && text.length > maxLength ? undefined : text;
}
