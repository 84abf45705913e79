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
  // Behind the code of a country, "(0)" is not dialled.
  text.replace(/(\d[^\d(]*)\(0\)/, '$1').replace(/\D/g, '');

/** What a field makes of a typed or stored text; nothing when it refuses it. */
export function sanitizeValue(
  text: string,
  { inputType, maxLength }: Pick<InputAttributes, 'inputType' | 'maxLength'>,
): string | undefined {
  // Keyboards put a space behind a suggested address.
  if (inputType === inputTypes.EMAIL) text = text.replace(/\s/g, '');
  if (inputType === inputTypes.LOWERCASE) text = text.toLowerCase();
  if (inputType === inputTypes.PHONE) {
    // No word takes the place of a number, but one may begin with a "+" or a bracket.
    if (text && !/[\d+(]/.test(text)) return undefined;
    text = getDigits(text);
  }
  if (inputType === inputTypes.NUMBER) {
    // A price is pasted with its currency and the commas between its thousands.
    const number = text.replace(/(?!^-)[^\d.]/g, '');
    if ((text && !number) || !validateNumberInputValue(number)) return undefined;
    text = number;
  }
  return maxLength && text.length > maxLength ? undefined : text;
}
