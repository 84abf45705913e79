import type { TextInputProps } from 'react-native';
import { inputTypes } from '../../platformConstants';
import type { InputAttributes } from '../../types';

type InputType = NonNullable<InputAttributes['inputType']>;

/** How the keyboard helps with each kind of text. */
export const keyboards: Record<InputType, TextInputProps> = {
  [inputTypes.DEFAULT]: { autoCapitalize: 'sentences' },
  [inputTypes.LOWERCASE]: { autoCapitalize: 'none' },
  [inputTypes.NUMBER]: { keyboardType: 'numeric' },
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
};

/** Whether a text may stand in a number field: a number, or the beginning of one. */
export const validateNumberInputValue = (text: string): boolean => /^-?\d*\.?\d*$/.test(text);

/** The text that a field takes over from a typed or stored one; nothing when it refuses it. */
export function sanitizeValue(
  text: string,
  { inputType, maxLength }: Pick<InputAttributes, 'inputType' | 'maxLength'>,
): string | undefined {
  // Keyboards put a space behind a suggested address.
  if (inputType === inputTypes.EMAIL) text = text.replace(/\s/g, '');
  if (inputType === inputTypes.LOWERCASE) text = text.toLowerCase();
  const tooLong = maxLength && text.length > maxLength;
  const noNumber = inputType === inputTypes.NUMBER && !validateNumberInputValue(text);
  return tooLong || noNumber ? undefined : text;
}
