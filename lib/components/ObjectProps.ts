import type { ReactNode, Ref } from 'react';
import type { ViewStyle } from 'react-native';
import type { ScreenObject } from '../types';

/** What a form gives the fields that it draws. */
export interface FieldProps {
  /** The return key was pressed; on the keyboard it says what it then does. */
  onEnter?(): void;
  returnKeyType?: 'next' | 'go';
  /** Lets the form bring the cursor into the field. */
  inputRef?: Ref<{ focus(): void }>;
  /** The field's value was refused. */
  invalid?: boolean;
}

/**
 * What every object component receives. Getters come from `useRuntime`, the state of the screen
 * from `useScreen`. The place that an object stands in is drawn around it: its root fills that
 * place with `flexGrow: 1`, or gives it the height of its content.
 */
export interface ObjectProps<T extends ScreenObject = ScreenObject> extends FieldProps {
  /** With the variant of the device merged in, and colours and fonts resolved. */
  object: T;
  /** The value of the object's own binding. */
  bindingData: unknown;
  /** Only for a plain text or picture: no box is drawn around it, and it takes this place itself. */
  place?: ViewStyle;
  /** The object's children, drawn and laid out by their boxes. */
  children?: ReactNode;
  /** Draws one object in the place where it stands, such as a field of a form. */
  renderObject(object: ScreenObject, field?: FieldProps): ReactNode;
  /** Draws children by their boxes once more, as a list does in each of its rows. */
  renderChildren(children: ScreenObject[], width: number): ReactNode;
}
