import type { imageTypes, selectors, sortDirections, sourceTypes } from '../platformConstants';
import type { BindingType, Comparator, DataType, Literal, ValueOf } from './basics';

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
  /** Whose relation it is, where the relation names that itself. */
  selector?: Selector;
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

export type Format = (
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
  | { type: 'commas'; suffix?: string; suffixSingular?: string }
) & {
  /** How many lines a text takes in the cell of a table: one, two or all. */
  textLength?: 'singleLine' | 'multiLine' | 'noMax';
};

export interface BindingOptions {
  /** Load the list page by page while the user scrolls. */
  paginate?: boolean;
  /** Fetch again every few seconds. */
  listenForChanges?: boolean;
  /** Whether a hidden object gives up its room: by default it does for the attribute `visibility` only. */
  affectLayout?: boolean;
  /** The field that labels the options of a select. */
  labelField?: string;
  valueField?: string;
  /** The value counts only while this condition holds. */
  onlyIf?: Binding;
  placeholderImageEnabled?: boolean;
  placeholderImage?: string;
  placeholderImageMetadata?: ImageFile['metadata'];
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
