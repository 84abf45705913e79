/**
 * The format of an app definition: plain data that can be saved, sent and checked. Everything that
 * writes a definition (`app`) or reads one (`lib`, `services`) takes its types from here.
 */
import type {
  actionTypes,
  backgroundStyle,
  bindingTypes,
  borderStyles,
  comparators,
  dataTypes,
  endpointTypes,
  imageTypes,
  inputTypes,
  keyboardBehaviors,
  listTypes,
  objectTypes,
  selectors,
  sortDirections,
  sourceTypes,
  statusBarStyles,
  transitions,
} from './platformConstants';

type ValueOf<T> = T[keyof T];

export type ActionType = ValueOf<typeof actionTypes>;
export type BindingType = ValueOf<typeof bindingTypes>;
export type Comparator = ValueOf<typeof comparators>;
export type DataType = ValueOf<typeof dataTypes>;
export type ObjectType = ValueOf<typeof objectTypes>;
export type SourceType = ValueOf<typeof sourceTypes>;
export type Transition = ValueOf<typeof transitions>;
export type DeviceType = 'mobile' | 'tablet' | 'desktop';

export type Literal = string | number | boolean | null;
export type RecordId = string | number;

// ── Values ──────────────────────────────────────────────────────────────────────────────────────

/** How a source picks its record out of a table. */
export type Selector =
  | { type: typeof selectors.LIST_ITEM; listObjectId: string }
  | { type: typeof selectors.SELECT_VALUE; selectObjectId: string }
  | { type: typeof selectors.CURRENT_USER }
  | { type: typeof selectors.ROUTE_PARAM }
  | { type: typeof selectors.CREATED_OBJECT };

export interface Sort {
  fieldId: string;
  direction?: ValueOf<typeof sortDirections>;
  /** The field's data type; a location sorts by distance from the reference. */
  type?: DataType;
  reference?: { source: Value; fallback?: LocationValue };
}

/** One test of a filter: records pass when the tested value compares as told. */
export interface FilterCondition {
  id?: string;
  /** A field of the listed table, or a binding that reaches further from the record under test. */
  fieldId?: string | Binding;
  comparator?: Comparator;
  comparison?: Value;
  comparison2?: Value;
  comparatorOptions?: Record<string, Value>;
}

/** Groups of conditions: a record passes when it passes every condition of one group. */
export type Filter = FilterCondition[][] | FilterCondition[] | FilterCondition;

export interface ListOptions {
  filter?: Filter;
  /** A count, stored as text. */
  limit?: string | null;
  queryParams?: { name?: string; value?: Value }[];
}

interface SourceBase {
  dataType: DataType;
  datasourceId?: string;
  source?: Source | null;
}

/** The records of a table or, with a selector, one of them. */
export interface DataSource extends SourceBase {
  type: typeof sourceTypes.DATA;
  tableId?: string;
  collectionId?: string;
  endpointId?: string;
  selector?: Selector;
  sort?: Sort;
  options?: ListOptions;
}

export interface FieldSource extends SourceBase {
  type: typeof sourceTypes.FIELD | typeof sourceTypes.API_FIELD;
  fieldId: string;
  source: Source;
  /** The field holds the name of an uploaded file. */
  isUploadURL?: boolean;
  uri?: string;
}

/** What a relation field of the parent record leads to; `tableId` is the related table. */
export interface RelationSource extends SourceBase {
  type:
    typeof sourceTypes.BELONGS_TO | typeof sourceTypes.HAS_MANY | typeof sourceTypes.MANY_TO_MANY;
  fieldId: string;
  tableId: string;
  source: Source;
  sort?: Sort;
  options?: ListOptions;
}

export interface AggregateSource extends SourceBase {
  type:
    | typeof sourceTypes.COUNT
    | typeof sourceTypes.SUM
    | typeof sourceTypes.AVERAGE
    | typeof sourceTypes.MIN
    | typeof sourceTypes.MAX
    | typeof sourceTypes.MIN_MAX;
  /** The aggregated field; a count has none. */
  fieldId?: string;
  source: Source;
}

export interface ParamSource extends SourceBase {
  type: typeof sourceTypes.PARAM;
  paramId: string;
  tableId?: string;
  collectionId?: string;
}

export interface InputSource extends SourceBase {
  type: typeof sourceTypes.INPUT;
  /** The input's object id; inside lists the ids of the enclosing lists come first. */
  objectId: string | string[];
}

/** Whether a record is in a list: the state of a toggle that saves at once. */
export interface AutosaveSource extends SourceBase {
  type: typeof sourceTypes.AUTOSAVE;
  source: Source;
  value: Source;
}

export interface DateTimeSource extends SourceBase {
  type: typeof sourceTypes.DATETIME;
  options?: { offset?: number; startOfDay?: boolean };
}

export interface DeviceLocationSource extends SourceBase {
  type: typeof sourceTypes.DEVICE_LOCATION;
  fieldId?: string;
}

export interface CustomActionSource extends SourceBase {
  type: typeof sourceTypes.CUSTOM_ACTION;
  customActionId: string;
  key: string;
}

export interface ActionArgumentSource extends SourceBase {
  type: typeof sourceTypes.ACTION_ARGUMENT;
  argumentIndex: number;
}

export interface ExternalUserSource extends SourceBase {
  type: typeof sourceTypes.EXTERNAL_USERS_ID | typeof sourceTypes.EXTERNAL_USERS_TOKEN;
}

export interface ApiEndpointSource extends SourceBase {
  type: typeof sourceTypes.API_ENDPOINT;
  tableId?: string;
  collectionId: string;
  endpointId: string;
  sort?: Sort;
  options?: ListOptions & { params?: Record<string, Value> };
}

/** Where a value comes from: a chain, each source reading from its own `source`. */
export type Source =
  | DataSource
  | FieldSource
  | RelationSource
  | AggregateSource
  | ParamSource
  | InputSource
  | AutosaveSource
  | DateTimeSource
  | DeviceLocationSource
  | CustomActionSource
  | ActionArgumentSource
  | ExternalUserSource
  | ApiEndpointSource;

export type FormulaOperator =
  | 'sum'
  | 'subtraction'
  | 'product'
  | 'division'
  | 'negative'
  | 'round'
  | 'floor'
  | 'abs'
  | 'sqrt'
  | 'pow'
  | 'log10'
  | 'random'
  | 'kilometers'
  | 'miles';

/** A number, a text holding one, a binding, or an operator with its arguments. */
export type FormulaNode = Binding | string | number | [FormulaOperator, ...FormulaNode[]];

export interface Formula {
  type: 'formula';
  id: string | null;
  parsedFormula?: FormulaNode;
  outputDataType?: DataType;
  /** The screen under which random numbers of this formula are kept. */
  componentId?: string;
  format?: Format;
}

export type Format =
  | {
      type:
        | 'none'
        | 'currency'
        | 'relativeDate'
        | 'relativeShort'
        | 'absoluteDatetime'
        | 'dayNumber'
        | 'monthNameShort';
    }
  | { type: 'commas'; suffix?: string; suffixSingular?: string };

export interface BindingOptions {
  /** Load the list page by page while the user scrolls. */
  paginate?: boolean;
  /** Fetch again every few seconds. */
  listenForChanges?: boolean;
  /** A hidden object gives up its room. */
  affectLayout?: boolean;
  /** The field that labels the options of a select. */
  labelField?: string;
  valueField?: string;
  placeholderImageEnabled?: boolean;
  placeholderImage?: string;
}

/** Points an object, a prop or an action at a value. */
export interface Binding {
  type: 'binding';
  id: string;
  bindingType: BindingType;
  source: Source | Formula | Template | Literal;
  format?: Format;
  options?: BindingOptions;
  comparator?: Comparator;
  comparison?: Value;
  comparison2?: Value;
  comparatorOptions?: Record<string, Value>;
  /** A set-text or set-image binding without value falls back to the object's own. */
  includeDefault?: boolean;
}

/** Texts and bindings, joined to one text. */
export type Template = (string | Binding)[];

export interface ImageFile {
  url: string;
  filename?: string;
  metadata?: {
    width: number;
    height: number;
    blurHash?: string;
    blurHashWidth?: number;
    urlHash?: string;
  };
}

export interface ImageBinding {
  type: 'imageBinding';
  imageType: ValueOf<typeof imageTypes>;
  filename1x?: ImageFile;
  binding?: Binding;
  options?: BindingOptions;
}

export interface FileBinding {
  type: 'fileBinding';
  fileType: string;
  filename1x?: { url: string; filename: string; size?: number };
  binding?: Binding;
}

/** Whatever may stand where a value is asked for. */
export type Value = Literal | Binding | Source | Formula | Template | ImageBinding | FileBinding;

/** A place as the service names it. */
export interface LocationValue {
  name?: string;
  fullAddress?: string;
  coordinates?: { latitude: number; longitude: number };
}

// ── Actions ─────────────────────────────────────────────────────────────────────────────────────

/** A binding with a comparison: the action runs only while it holds. */
export type Condition = Binding & { comparator: Comparator };

/** A relation field with an operation links or unlinks the record that its source names. */
export interface LinkOperation {
  options?: {
    operation?: typeof actionTypes.CREATE_ASSOCIATION | typeof actionTypes.DELETE_ASSOCIATION;
  };
}

export interface FieldWrite {
  fieldId: string;
  source: Value | (Source & LinkOperation) | undefined;
  size?: number;
  fileName?: string;
}

interface ActionOf<T extends ActionType, O> {
  id: string;
  actionType: T;
  /** Of several lists of conditions, all in one list must hold. */
  options: O & { conditional?: Condition | Condition[][] | null };
}

type Types = typeof actionTypes;

interface SignUpOptions {
  datasourceId: string;
  tableId?: string;
  fields: FieldWrite[];
  errorMessage?: string;
}

export interface EndpointCall {
  datasourceId: string;
  endpoint?: { collectionId?: string; endpointId?: string };
  params?: Record<string, Value>;
}

export type Action =
  | ActionOf<
      Types['NAVIGATE'],
      { target: string; transition?: Transition; params?: Record<string, Value> }
    >
  | ActionOf<
      Types['CREATE_OBJECT'],
      { datasourceId: string; tableId: string; fields?: FieldWrite[] }
    >
  | ActionOf<
      Types['UPDATE_OBJECT'],
      {
        fields?: FieldWrite[];
        bindingId?: Source;
        objectId?: RecordId;
        datasourceId?: string;
        tableId?: string;
      }
    >
  | ActionOf<Types['DELETE_OBJECT'], { bindingId?: Source }>
  | ActionOf<
      Types['CREATE_ASSOCIATION'] | Types['DELETE_ASSOCIATION'],
      {
        object1?: Source;
        object2?: Source;
        fieldId?: string;
        objectId?: RecordId;
        datasourceId?: string;
        tableId?: string;
      }
    >
  | ActionOf<Types['EXTERNAL_LINK'], { url?: Value; useSystemBrowser?: boolean }>
  | ActionOf<
      Types['AUTHENTICATE'],
      {
        datasourceId: string;
        authType?: 'email' | 'username';
        errorMessage?: string;
        email?: Value;
        username?: Value;
        password?: Value;
      }
    >
  | ActionOf<Types['SIGNUP'], SignUpOptions>
  | ActionOf<Types['LOGOUT'] | Types['FORGOT_PASSWORD'], object>
  | ActionOf<
      Types['AUTHENTICATE_EXTERNAL'] | Types['SIGNUP_EXTERNAL'],
      { customActionId: string } & Record<string, unknown>
    >
  | ActionOf<Types['AUTHENTICATE_API'] | Types['SIGNUP_API'] | Types['CALL_API'], EndpointCall>
  | ActionOf<Types['SHARE'], { source?: Value }>
  | ActionOf<Types['SET_INPUT_VALUE'], { inputId?: string; source?: Value }>
  | ActionOf<
      Types['PUSH_NOTIFICATION'],
      {
        screenId: string | { appId: string; screenId: string };
        audience?: Value;
        title?: Value;
        body?: Value;
        params?: Record<string, Value>;
      }
    >
  | ActionOf<Types['NOTIFICATION_PERMISSION'] | Types['LOCATION_PERMISSION'], object>
  | ActionOf<Types['CUSTOM'], { customActionId?: string | null } & Record<string, unknown>>;

/** Actions that run one after another. */
export interface ActionGroup {
  type: 'action';
  eventType: 'tap';
  actions: Action[];
}

export interface ActionRef {
  type: 'actionRef';
  actionId: string;
}

// ── Objects ─────────────────────────────────────────────────────────────────────────────────────

/** How an object follows the width of its parent. */
export interface Responsivity {
  verticalPositioning?: 'TOP' | 'FIXED_ON_SCROLL';
  horizontalPositioning?: 'LEFT' | 'RIGHT' | 'CENTER' | 'LEFT_AND_RIGHT';
  horizontalScaling?: 'SCALES_WITH_PARENT' | 'FIXED';
  /** The height follows the width, in the proportion of the object's box. */
  keepsShape?: boolean;
}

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
  hidden?: boolean;
  visibility?: Binding;
  /** A grey shape keeps the object's room until its visibility can be told. */
  expected?: boolean;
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

type ImageSettings = BoxAttributes & {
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
  /** What differs on a kind of device. */
  mobile?: { attributes: Partial<A> };
  tablet?: { attributes: Partial<A> };
  desktop?: { attributes: Partial<A> };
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
export type InputObject = ObjectOf<O['INPUT'], InputAttributes>;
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
  | InputObject
  | SelectObject
  | CheckboxObject
  | DatePickerObject
  | UploadObject
  | FormObject
  | ComponentInstanceObject
  | LibraryObject;

// ── Screens ─────────────────────────────────────────────────────────────────────────────────────

export interface ScreenDefinition {
  id: string;
  name: string;
  type: 'component';
  /** Each layer holds one wrapper; the fixed layer may be empty. */
  layout: { body: ScreenObject[]; fixed: ScreenObject[] };
  /** All objects in one list, as they stand in the two layers. */
  objects: ScreenObject[];
  /** Lists and forms stand under their object's id, all other bindings under their own. */
  dataBindings: Record<string, Binding>;
  /** Every action group of the screen, by the id of the object that owns it. */
  actions: Record<string, Record<string, ActionGroup>>;
  componentActions?: Record<string, ActionGroup>;
  onVisit?: ActionRef | null;
  /** Route parameters without which the screen has nothing to show. */
  requiredParams?: string[];
  /** The body lies in the middle or at the foot of the dimmed screen below; a tap beside it goes back. */
  overlay?: 'card' | 'sheet';
  backgroundColor?: string;
  backgroundImage?: string;
  backgroundSize?: 'cover' | 'contain';
  backgroundPositionX?: 'left' | 'center' | 'right';
  backgroundPositionY?: 'top' | 'center' | 'bottom';
  statusBarStyle?: ValueOf<typeof statusBarStyles>;
  keyboardBehavior?: ValueOf<typeof keyboardBehaviors>;
  reverseScroll?: boolean;
  /** "0.3" marks a responsive screen. */
  layoutVersion?: string;
  width: number;
  height: number;
}

// ── Datasources ─────────────────────────────────────────────────────────────────────────────────

export type RelationType = 'belongsTo' | 'hasMany' | 'manyToMany' | 'manyToManyReverse';

export interface Relation {
  type: RelationType;
  tableId: string;
  datasourceId: string;
}

export type FieldType =
  | 'text'
  | 'number'
  | 'boolean'
  | 'date'
  | 'dateOnly'
  | 'image'
  | 'file'
  | 'password'
  | 'location'
  | Relation;

export interface Field {
  name: string;
  type: FieldType;
  isPrimaryField?: boolean;
  reciprocal?: { name: string; fieldId: string; tableId: string };
  /** Updates of this field wait for the service: neither shown ahead nor sent later. */
  requiresValidation?: boolean;
}

export interface Endpoint {
  id: string;
  type: ValueOf<typeof endpointTypes>;
  enabled?: boolean;
  url?: string;
  method?: 'get' | 'post' | 'put' | 'delete';
  isList?: boolean;
  /** The member of a list answer that holds the rows. */
  collectionPath?: string;
}

/** A table; with type "api" the service fetches its records from elsewhere. */
export interface Table {
  name: string;
  fields: Record<string, Field>;
  tableId: string;
  orderedFields: string[];
  type?: 'api';
  auth?: { value: string | Template; [key: string]: unknown }[];
  endpoints?: Record<string, { url: string | Template; [key: string]: unknown }>;
}

export interface DatabaseDatasource {
  auth: { table: string };
  type: 'plimb-backend';
  tables: Record<string, Table>;
}

export interface ApiCollection {
  baseURL: string;
  endpoints: Endpoint[];
  primaryKeyField?: string;
  primaryKeyType?: 'url';
}

interface ApiAuth {
  endpoint: { collectionId: string; endpointId: string };
  tokenSource: { fieldId: string };
}

export interface ApiDatasource {
  auth?: { login?: ApiAuth; signup?: ApiAuth };
  type: 'api';
  baseURL: string;
  collections: Record<string, ApiCollection>;
}

export type Datasource = DatabaseDatasource | ApiDatasource;

// ── Library components ──────────────────────────────────────────────────────────────────────────

export type PropRole = 'listItem' | 'formValue' | 'autosaveInput';

export interface ManifestProp {
  name: string;
  displayName?: string;
  type: string;
  role?: PropRole | PropRole[];
  /** For a list item's prop: the list prop whose items carry it. */
  reference?: string;
  /** The value comes from the app's library globals. */
  global?: boolean;
  /** The prop's text style; an object stores what differs in its `styles`, under the prop's name. */
  styles?: TextAttributes;
}

export interface ManifestChild {
  name: string;
  displayName?: string;
  role?: PropRole;
  reference?: string;
  props: ManifestProp[];
}

/** Tells the runtime which props a library component takes, and what they mean. */
export interface ComponentManifest {
  displayName?: string;
  props: ManifestProp[];
  childComponents?: ManifestChild[];
  resizeY?: boolean;
  auth?: { config: Record<string, unknown>; mapping?: Record<string, unknown> };
}

// ── The app ─────────────────────────────────────────────────────────────────────────────────────

export interface FontSettings {
  family: string;
  category?: string;
  variants?: string[];
}

export interface Branding {
  text: string;
  fonts: { body: FontSettings; heading: FontSettings };
  primary: string;
  secondary: string;
  background: string;
}

export type Flags = Readonly<Record<string, boolean | string | Record<string, unknown>>>;

/** Everything that the runtime knows of an app. Read-only for the whole run. */
export interface AppDefinition {
  id: string;
  icon: string;
  name: string;
  path: string;
  type: 'startup';
  DomainId: string | null;
  branding?: Branding;
  createdAt: string;
  published: boolean;
  updatedAt: number;
  visibility: boolean;
  datasources: Record<string, Datasource>;
  /** First screen of a signed-in user. */
  launchComponentId: string;
  /** First screen of everybody else. */
  authComponentId?: string;
  libraryComponentManifests: Record<string, Record<string, ComponentManifest>>;
  libraryGlobals?: Record<string, Record<string, Record<string, unknown>>>;
  primaryPlatform?: 'web' | 'mobile';
  associatedApps?: { id: string; name: string }[];
  externalUsers?: Record<
    'login' | 'signup',
    { authToken: { formattedKey: string }; id?: { formattedKey: string } }
  >;
  Organization?: { id: string };
  OrganizationId?: string;
  components: Record<string, ScreenDefinition>;
}
