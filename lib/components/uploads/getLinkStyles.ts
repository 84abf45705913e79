import type { TextStyle } from 'react-native';
import type { TextAttributes } from '../../types';
import { getTextStyles } from '../styles';

/** The look of the words that invite the user to choose a file. */
export const getLinkStyles = (attributes: TextAttributes): TextStyle =>
  getTextStyles({ color: '#0066ff', fontWeight: '500', textAlignment: 'center', ...attributes });
