import type {
  backgroundStyle,
  borderStyles,
  dataTypes,
  imageTypes,
  inputTypes,
  listTypes,
  locationTypes,
} from '../platformConstants';
import type { ActionRef } from './actions';
import type { DeviceType, ValueOf } from './basics';
import type { FieldType } from './tables';
import type {
  Binding,
  BindingOptions,
  ImageBinding,
  ImageFile,
  LocationValue,
  Source,
  Template,
  Value,
} from './values';

export interface Shadow {
  enabled: boolean;
  x?: number;
  y?: number;
  size?: number;
  color?: string;
}

/** Settings that every object may have; sizes are points of the screen's canvas. */
export interface CommonAttributes {
  x: number;
  y: number;
  width: number;
  height: number;
  /** The object is as high as its content; otherwise as high as its box. */
  variableHeight?: boolean;
  opacity?: number;
  /** The object is not seen and takes no taps, but keeps its room. */
  hidden?: boolean;
  /** False for a kind of device on which the object has a form of its own. */
  shared?: Partial<Record<DeviceType, boolean>>;
  visibility?: Binding;
  /**
   * A grey shape keeps the object's room until its visibility can be told. That of an object which
   * spans its parent stays as far from the edges as the margin says.
   */
  expected?: { margin: number };
  deviceVisibility?: Record<DeviceType, boolean> | null;
  /** What screen readers and tests call the object. */
  accessibilityLabel?: string;
}

export interface BoxAttributes {
  backgroundColor?: string;
  backgroundStyle?: ValueOf<typeof backgroundStyle>;
  borderColor?: string;
  borderStyle?: ValueOf<typeof borderStyles>;
  borderWidth?: number;
  borderRadius?: number;
  /** Only the two upper corners are round. */
  squareBottom?: boolean;
  shadow?: Shadow;
}

export interface TextAttributes {
  color?: string;
  fontSize?: number;
  fontFamily?: string;
  fontWeight?: string;
  fontStyle?: 'normal' | 'italic';
  textAlignment?: 'left' | 'center' | 'right';
  textDecoration?: 'underline' | 'line-through';
}

export interface LabelAttributes extends CommonAttributes, TextAttributes {
  text?: Value;
  maxLength?: number | null;
  multiline?: boolean;
  selectable?: boolean;
}

export interface SectionAttributes extends CommonAttributes, BoxAttributes {
  purpose?: 'container' | 'layout_helper';
}

export type ImageSettings = BoxAttributes & {
  imageType?: ValueOf<typeof imageTypes>;
  filename1x?: string | ImageFile;
  filename2x?: string | ImageFile;
  filename3x?: string | ImageFile;
  imageBinding?: ImageBinding | Binding;
  imageURL?: string | Template;
  imageResize?: 'cover' | 'contain';
};

export interface ImageAttributes extends CommonAttributes, ImageSettings {}

export interface VideoAttributes extends CommonAttributes, ImageSettings {
  videoType?: 'url';
  videoURL?: Value;
  videoAutoPlay?: boolean;
  videoMuted?: boolean;
  videoLoop?: boolean;
  videoControls?: boolean;
  videoBinding?: { options?: BindingOptions };
}

export interface ListAttributes extends CommonAttributes {
  listType?: ValueOf<typeof listTypes>;
  columnCount?: number;
  rowMargin?: number;
  masonry?: boolean;
  /** The rows stand side by side, each as wide as what it holds, and scroll sideways. */
  horizontal?: boolean;
}

export interface TableColumn {
  label: string;
  /** The least that the column gets: columns share a wider table in this proportion. */
  width?: number;
  /** Reads the record of a row. */
  binding: Binding | ImageBinding;
}

export interface TableAttributes extends CommonAttributes, BoxAttributes, TextAttributes {
  columns: TableColumn[];
  /** The first column stays in its place while the others scroll sideways. */
  freezeFirstColumn?: boolean;
  pageSize?: number;
  headerColor?: string;
  headerBackgroundColor?: string;
  emptyStateTitleText?: Value;
  emptyStateBodyText?: Value;
  styles?: Partial<Record<'emptyStateTitleText' | 'emptyStateBodyText', TextAttributes>>;
}

export interface InputAttributes extends CommonAttributes, BoxAttributes, TextAttributes {
  inputType?: ValueOf<typeof inputTypes>;
  placeholder?: string;
  placeholderColor?: string;
  multiline?: boolean;
  maxLength?: number;
  autoFocus?: boolean;
  defaultValue?: Value;
  padding?: number;
  /** What a password manager or the browser may fill in. */
  autoComplete?: 'email' | 'username' | 'name' | 'current-password' | 'new-password';
}

export type LocationDefault =
  | { defaultType: typeof locationTypes.CUSTOM; value: LocationValue }
  | {
      defaultType: typeof locationTypes.BINDING;
      value: Binding;
      hasFallback?: boolean;
      fallbackValue?: LocationValue;
    };

export interface LocationInputAttributes extends Omit<InputAttributes, 'defaultValue'> {
  /** The name of a Material icon, which stands before the text. */
  icon?: string;
  errorColor?: string;
  defaultValue?: LocationDefault;
}

export interface SelectAttributes extends CommonAttributes, BoxAttributes, TextAttributes {
  select?: Binding;
  placeholder?: string;
  placeholderColor?: string;
  defaultValue?: Binding;
  padding?: number;
}

export interface CheckboxAttributes extends CommonAttributes {
  activeColor?: string;
  inactiveColor?: string;
}

export interface DatePickerAttributes extends InputAttributes {
  datePickerStyle?: typeof dataTypes.DATE | typeof dataTypes.DATE_ONLY;
}

export interface UploadAttributes extends CommonAttributes, BoxAttributes, TextAttributes {
  imageUploadType?: 'fullWidth';
}

export interface WebViewAttributes extends CommonAttributes {
  uri?: Value;
  name?: string;
}

export interface ComponentInstanceAttributes extends CommonAttributes {
  componentId: string;
}

export interface FormField {
  fieldId: string;
  type: FieldType;
  label?: string;
  placeholder?: string;
  required?: boolean;
  requiredText?: string;
  multiline?: boolean;
  /** What is typed into a text or number field, where its name does not tell. */
  inputType?: typeof inputTypes.EMAIL | typeof inputTypes.PHONE;
  /** Stands before the text of a location field. */
  icon?: string;
  /** The records that a relation field offers. */
  binding?: Binding;
  datePickerStyle?: typeof dataTypes.DATE | typeof dataTypes.DATE_ONLY;
}

export interface FormButton extends BoxAttributes, TextAttributes {
  text?: string;
  padding?: number;
  action?: ActionRef;
  /** Replaces the texts with which a log-in or sign-up fails. */
  errorMessage?: string;
  enabled?: boolean;
}

export interface FormFieldStyles {
  fontFamily?: string;
  inputs?: Partial<InputAttributes> & { accentColor?: string; errorColor?: string };
  labels?: TextAttributes;
}

export interface FormAttributes extends CommonAttributes {
  /** "new" creates a record, "login" and "signup" sign in, a source updates the record it names. */
  reference: 'new' | 'login' | 'signup' | Source;
  collection: { datasourceId: string; tableId: string };
  fields: FormField[];
  hiddenFields: { fieldId: string; type: FieldType; value?: Value }[];
  submitButton: FormButton;
  secondaryButton?: FormButton;
  fieldStyles?: FormFieldStyles;
}

/** A library component takes one attribute for each prop and child of its manifest. */
export interface LibraryAttributes extends CommonAttributes {
  libraryName: string;
  componentName: string;
  [prop: string]: unknown;
}
