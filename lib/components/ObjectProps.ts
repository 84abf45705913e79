import type { ReactNode } from 'react';
import type { StoredRecord } from '../data/context';
import type { ScreenObject } from '../types';

/** What a form gives the fields that it draws. */
export interface FieldProps {
  /** Turns true when a submit has succeeded: fields then clear themselves. */
  formSubmitSuccess?: boolean;
  onEnter?(): void;
  /** Upload fields report here while they are busy. */
  setUploading?(uploading?: boolean): void;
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
  /** Names this drawn instance: the object id, inside lists with the ids of the rows around it. */
  pushId: string;
  /** The object's children, drawn and laid out by their boxes. */
  children?: ReactNode;
  /** Draws one object in the place where it stands, such as a field of a form. */
  renderObject(object: ScreenObject, field?: FieldProps): ReactNode;
  /** Draws the object's children again for a record, as a list does for each of its rows. */
  renderChildren(children: ScreenObject[], row?: StoredRecord): ReactNode;
}
