import type { objectTypes } from '../platformConstants';
import type { ActionGroup } from './actions';
import type {
  BoxAttributes,
  CheckboxAttributes,
  CommonAttributes,
  ComponentInstanceAttributes,
  DatePickerAttributes,
  FormAttributes,
  ImageAttributes,
  ImageSettings,
  InputAttributes,
  LabelAttributes,
  LibraryAttributes,
  ListAttributes,
  LocationInputAttributes,
  SectionAttributes,
  SelectAttributes,
  TableAttributes,
  UploadAttributes,
  VideoAttributes,
  WebViewAttributes,
} from './attributes';
import type { ObjectType, Transition } from './basics';
import type { ComponentManifest } from './manifests';
import type { Binding } from './values';

/** How an object follows the width of its parent. */
export interface Responsivity {
  verticalPositioning?: 'TOP' | 'FIXED_ON_SCROLL';
  verticalScaling?: 'FIXED' | 'VARIABLE_HEIGHT';
  horizontalPositioning?: 'LEFT' | 'RIGHT' | 'CENTER' | 'LEFT_AND_RIGHT';
  /** What fits its content keeps to its side, and is at most as wide as its box would be. */
  horizontalScaling?: 'SCALES_WITH_PARENT' | 'FIXED' | 'FITS_CONTENT';
  /** The height follows the width, in the proportion of the object's box. */
  keepsShape?: boolean;
}

interface ObjectOf<T extends ObjectType, A extends CommonAttributes> {
  id: string;
  type: T;
  /** The name under which the screen's author knows the object. */
  name?: string;
  attributes: A;
  /** Objects of the fixed layer hold on to the top edge, to the bottom edge, or to both. */
  layout?: { top?: number; bottom?: number; zIndex?: number };
  responsivity?: Responsivity;
  children?: ScreenObject[];
  actions?: Record<string, ActionGroup>;
  /** Attribute paths that hold action references, such as "attributes.leftIcon.action". */
  actionRefs?: string[];
  dataBinding?: Binding | null;
  /** A screen that a tap opens, beside what the action groups do. */
  link?: { target?: string; transition?: Transition } | null;
  /** On a screen with a fixed layout the object is left out. */
  hidden?: boolean;
  shared?: CommonAttributes['shared'];
  mobile?: Variant<A>;
  tablet?: Variant<A>;
  desktop?: Variant<A>;
}

/** What differs on a kind of device. */
interface Variant<A extends CommonAttributes> extends Partial<
  Pick<ObjectOf<ObjectType, A>, 'type' | 'children' | 'layout' | 'responsivity' | 'actionRefs'>
> {
  attributes?: Partial<A>;
}

type O = typeof objectTypes;

export type LabelObject = ObjectOf<O['LABEL'], LabelAttributes>;
export type SectionObject = ObjectOf<
  O['SECTION'] | O['LAYOUT_SECTION'],
  SectionAttributes & ImageSettings
>;
export type ShapeObject = ObjectOf<
  O['LINE'] | O['ELLIPSE'] | O['SHAPE'],
  CommonAttributes & BoxAttributes
>;
export type ContainerObject = ObjectOf<
  O['GROUP'] | O['WRAPPER'] | O['ROW'] | O['COLUMN'] | O['ROW_SPACER'] | O['COLUMN_SPACER'],
  CommonAttributes
>;
export type ImageObject = ObjectOf<O['IMAGE'], ImageAttributes> & {
  /** An older form: its files are called by this id and their density. */
  imageId?: string;
};
export type VideoObject = ObjectOf<O['VIDEO'], VideoAttributes>;
export type WebViewObject = ObjectOf<O['WEB_VIEW'], WebViewAttributes>;
export type ListObject = ObjectOf<O['LIST'] | O['LIST_ITEM'], ListAttributes>;
export type TableObject = ObjectOf<O['TABLE'], TableAttributes>;
export type InputObject = ObjectOf<O['INPUT'], InputAttributes>;
export type LocationInputObject = ObjectOf<O['LOCATION_INPUT'], LocationInputAttributes> & {
  /** The screen scrolls to the field when it takes the focus. */
  isFormField?: boolean;
};
export type SelectObject = ObjectOf<O['SELECT'], SelectAttributes>;
export type CheckboxObject = ObjectOf<O['CHECKBOX'], CheckboxAttributes>;
export type DatePickerObject = ObjectOf<O['DATE_PICKER'], DatePickerAttributes>;
export type UploadObject = ObjectOf<O['IMAGE_UPLOAD'] | O['FILE_UPLOAD'], UploadAttributes>;
export type FormObject = ObjectOf<O['FORM'], FormAttributes>;
export type ComponentInstanceObject = ObjectOf<
  O['COMPONENT_INSTANCE'],
  ComponentInstanceAttributes
>;
export type LibraryObject = ObjectOf<O['LIBRARY_COMPONENT'], LibraryAttributes> & {
  /** Holds where the app has no manifest for the component. */
  libraryComponentManifest?: ComponentManifest;
};

/** One element of a screen: its type says which component draws it. */
export type ScreenObject =
  | LabelObject
  | SectionObject
  | ShapeObject
  | ContainerObject
  | ImageObject
  | VideoObject
  | WebViewObject
  | ListObject
  | TableObject
  | InputObject
  | LocationInputObject
  | SelectObject
  | CheckboxObject
  | DatePickerObject
  | UploadObject
  | FormObject
  | ComponentInstanceObject
  | LibraryObject;
