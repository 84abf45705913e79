/*
 * Maps each object type to the component that draws it, and tells which objects need no box around
 * them. The table is typed by `ObjectType`, so the compiler complains when a type has no entry.
 * Several types share a component: shapes are drawn as sections, and wrappers and columns as
 * groups. Labels and images pass through `timingsWrapper`, each with a name for its rendering.
 */
import type { ComponentType } from 'react';
import { timingsWrapper } from '../data/services/renderTimings';
import { objectTypes } from '../platformConstants';
import type { ObjectType, ScreenObject } from '../types';
import { isTappable } from './ActionWrapper';
import { ComponentInstance } from './ComponentInstance';
import { Group, Row, Spacer } from './containers';
import { Form } from './forms/Form';
import { Checkbox } from './inputs/Checkbox';
import { DatePicker } from './inputs/DatePicker';
import { Input } from './inputs/Input';
import { Select } from './inputs/Select';
import { Label } from './Label';
import { LayoutSection } from './LayoutSection';
import { LibraryComponent } from './library/LibraryComponent';
import { List } from './List';
import { ImageView } from './media/ImageView';
import { Video } from './media/Video';
import { WebView } from './media/WebView';
import type { ObjectProps } from './ObjectProps';
import { LocationInput, Table } from './onDemand';
import { Ellipse, Line, Section } from './Section';
import { FileUpload } from './uploads/FileUpload';
import { ImageUpload } from './uploads/ImageUpload';

/**
 * Narrows the `ScreenObject` union to the members whose `type` is `T`, so that a component is
 * given the attributes of its own kind of object without a cast.
 */
type ObjectOfType<T> = Extract<ScreenObject, { type: T }>;

/** What draws an object of each type. A new type is a new line here. */
export const objectComponents: {
  /**
   * Key and component are checked together: an entry whose component expects the props of another
   * type of object does not compile. A plain `Record` would give all the entries one common props
   * type and lose that check.
   */
  [T in ObjectType]: ComponentType<ObjectProps<ObjectOfType<T>>>;
} = {
  [objectTypes.LABEL]: timingsWrapper(Label, 'label: render'),
  [objectTypes.SECTION]: Section,
  [objectTypes.LAYOUT_SECTION]: LayoutSection,
  [objectTypes.LINE]: Line,
  [objectTypes.ELLIPSE]: Ellipse,
  [objectTypes.SHAPE]: Section,
  [objectTypes.GROUP]: Group,
  [objectTypes.WRAPPER]: Group,
  [objectTypes.ROW]: Row,
  [objectTypes.COLUMN]: Group,
  [objectTypes.ROW_SPACER]: Spacer,
  [objectTypes.COLUMN_SPACER]: Spacer,
  [objectTypes.IMAGE]: timingsWrapper(ImageView, 'image: render'),
  [objectTypes.VIDEO]: Video,
  [objectTypes.WEB_VIEW]: WebView,
  [objectTypes.LIST]: List,
  [objectTypes.LIST_ITEM]: List,
  [objectTypes.TABLE]: Table,
  [objectTypes.INPUT]: Input,
  [objectTypes.LOCATION_INPUT]: LocationInput,
  [objectTypes.SELECT]: Select,
  [objectTypes.CHECKBOX]: Checkbox,
  [objectTypes.DATE_PICKER]: DatePicker,
  [objectTypes.IMAGE_UPLOAD]: ImageUpload,
  [objectTypes.FILE_UPLOAD]: FileUpload,
  [objectTypes.FORM]: Form,
  [objectTypes.COMPONENT_INSTANCE]: ComponentInstance,
  [objectTypes.LIBRARY_COMPONENT]: LibraryComponent,
};

/** Texts and pictures that hold nothing and take no taps need no box around them: most objects. */
export const takesPlace = (object: ScreenObject): boolean =>
  (object.type === objectTypes.LABEL || object.type === objectTypes.IMAGE) &&
  !object.children?.length &&
  !isTappable(object);
