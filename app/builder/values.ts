import { dataTypes, selectors, sourceTypes } from '../../lib/platformConstants';
import type {
  BindingOptions,
  Comparator,
  DataType,
  Format,
  FormulaOperator,
  Literal,
  Selector,
  Source,
} from '../../lib/types';
import {
  isRelation,
  type FieldHandle,
  type RelationHandle,
  type TableHandle,
} from '../definition/tables/defineTable';
import { datasourceId, type TableKey } from '../definition/tables/tableIds';
import type { ScreenKey } from '../screens/ids';
import { getInputId } from './makeId';

/** Something that a screen reads: a record, a field, a list, or what is computed from them. */
export interface Read {
  source: Source | Computed;
  format?: Format;
  options?: Omit<BindingOptions, 'onlyIf'> & { onlyIf?: Test };
}

export interface Computed {
  formula: FormulaOperator;
  operands: Operand[];
}

export type Operand = Read | number;

/** A value, or texts and values that are joined to one text. */
export type Content = Read | Literal | (string | Read)[];

/** A comparison. In a list's `where` it may test a plain field of the listed table. */
export interface Test {
  tested: Read | FieldHandle;
  comparator: Comparator;
  comparison?: Content;
}

export const isRead = (value: unknown): value is Read =>
  typeof value === 'object' && value !== null && 'source' in value && !('fieldId' in value);

/** The table of the record or the records that a value is. */
export const getTable = (value: unknown): string | undefined =>
  isRead(value) && 'tableId' in value.source ? value.source.tableId : undefined;

export const getListTable = (value: unknown): string | undefined =>
  isRead(value) && !isComputed(value.source) && value.source.dataType === dataTypes.LIST
    ? getTable(value)
    : undefined;

/** The function that reads an input. */
export type Reading = 'typed' | 'picked' | 'uploaded' | 'located';

/** How a value calls an input: by the part's name, or by the field of a form. */
export interface InputName {
  name: string;
  /** The name to use in front of the author. */
  told: string;
  reading?: Reading;
  tableId?: string;
}

/** A source as screens write it: the screen puts the id of its own input in the place of a name. */
export type NamingSource = Source & { input?: InputName };

// ── Records and their fields ────────────────────────────────────────────────────────────────────

/** Reads a record, one of its fields, or what its relations lead to. */
interface Reader {
  <A extends TableKey>(table: TableHandle<A> | FieldHandle<A>): Read;
  <A extends TableKey, B extends TableKey>(
    relation: RelationHandle<A, B>,
    field: FieldHandle<B>,
  ): Read;
  <A extends TableKey, B extends TableKey, C extends TableKey>(
    first: RelationHandle<A, B>,
    second: RelationHandle<B, C>,
    field: FieldHandle<C>,
  ): Read;
}

const relationTypes = {
  belongsTo: [sourceTypes.BELONGS_TO, dataTypes.OBJECT],
  hasMany: [sourceTypes.HAS_MANY, dataTypes.LIST],
  manyToMany: [sourceTypes.MANY_TO_MANY, dataTypes.LIST],
  manyToManyReverse: [sourceTypes.MANY_TO_MANY, dataTypes.LIST],
} as const;

export function readField(source: Source, field: FieldHandle): Source {
  const { fieldId, type } = field;
  if (!isRelation(field)) {
    return { type: sourceTypes.FIELD, dataType: type as DataType, fieldId, source };
  }
  const [relationType, dataType] = relationTypes[field.type.type];
  return {
    type: relationType,
    dataType,
    datasourceId,
    tableId: field.type.tableId,
    fieldId,
    source,
  };
}

const isTable = (handle: TableHandle | FieldHandle): handle is TableHandle =>
  !('fieldId' in handle);

const readThrough = (selector: Selector, input?: InputName): Reader =>
  ((first: TableHandle | FieldHandle, ...rest: FieldHandle[]): Read => {
    const { tableId } = first;
    const record: NamingSource = {
      type: sourceTypes.DATA,
      dataType: dataTypes.OBJECT,
      datasourceId,
      tableId,
      selector,
      ...(input && { input: { ...input, tableId } }),
    };
    const path = isTable(first) ? [] : [first, ...rest];
    return { source: path.reduce(readField, record) };
  }) as Reader;

/** The signed-in user: `me(users.email)`. */
export const me = readThrough({ type: selectors.CURRENT_USER });

/** The record that the screen was opened with: `route(product.name)`. */
export const route = readThrough({ type: selectors.ROUTE_PARAM });

/** The record of the row around the value: `row(orderItems.price)`. */
export const row = readThrough({ type: selectors.LIST_ITEM, listObjectId: '' });

/** The record that an earlier action of the same tap has created. */
export const created = readThrough({ type: selectors.CREATED_OBJECT });

/** An input of this screen by its name, wherever it stands, or a field of the screen's form. */
export type Entry = string | FieldHandle;

export const nameInput = (entry: Entry, reading?: Reading): InputName =>
  typeof entry === 'string'
    ? { name: entry, told: entry, reading }
    : { name: entry.fieldId, told: entry.name, reading };

/** The record picked in a select: `picked('Color', productColors.name)`. */
export const picked = <A extends TableKey>(
  select: Entry,
  handle: TableHandle<A> | FieldHandle<A>,
): Read =>
  readThrough(
    { type: selectors.SELECT_VALUE, selectObjectId: '' },
    nameInput(select, 'picked'),
  )(handle);

/** The record picked in a select of another screen, which lies below this one. */
export const pickedOn = (screen: ScreenKey, select: string, field: FieldHandle): Read =>
  readThrough({ type: selectors.SELECT_VALUE, selectObjectId: getInputId(screen, select) })(field);

const readInput = (dataType: DataType, objectId: string, input?: InputName): Read => {
  const source: NamingSource = { type: sourceTypes.INPUT, dataType, objectId, input };
  return { source };
};

/** What is typed, as a text: `typed('search')`. In a list's row, it is that of the row's own input. */
export const typed = (input: Entry): Read =>
  readInput(dataTypes.TEXT, '', nameInput(input, 'typed'));

/** What is typed into an input of another screen, which lies below this one. */
export const typedOn = (screen: ScreenKey, input: string): Read =>
  readInput(dataTypes.TEXT, getInputId(screen, input));

/** The picture that an image upload holds. */
export const uploaded = (input: Entry): Read =>
  readInput(dataTypes.IMAGE, '', nameInput(input, 'uploaded'));

/** The place that a location input holds. */
export const located = (input: Entry): Read =>
  readInput(dataTypes.LOCATION, '', nameInput(input, 'located'));

/** The address of a place, as a text. */
export const addressOf = ({ source }: Read): Read => ({
  source: {
    type: sourceTypes.FIELD,
    dataType: dataTypes.TEXT,
    fieldId: 'fullAddress',
    source: source as Source,
  },
});

/** A field of a record: `fieldOf(row(post.author), users.username)`. */
export const fieldOf = ({ source }: Read, field: FieldHandle): Read => ({
  source: readField(source as Source, field),
});

/** A value that counts only while a test holds. */
export const onlyIf = (test: Test, read: Read): Read => ({
  ...read,
  options: { ...read.options, onlyIf: test },
});

/** The time at which the value is read, or midnight some days from then. */
export const now = (options?: { offset: number; startOfDay: boolean }): Read => ({
  source: { type: sourceTypes.DATETIME, dataType: dataTypes.DATE, options },
});

/** An image, or a picture of the app while there is none. */
export const withPlaceholder = (image: Read, placeholderImage: string): Read => ({
  ...image,
  options: { placeholderImageEnabled: true, placeholderImage },
});

// ── Formats ─────────────────────────────────────────────────────────────────────────────────────

export const currency = (read: Read): Read => ({ ...read, format: { type: 'currency' } });

export const commas = (read: Read, suffix?: string, suffixSingular?: string): Read => ({
  ...read,
  format: { type: 'commas', suffix, suffixSingular },
});

export const formatted = (read: Read, type: Exclude<Format['type'], 'commas'>): Read => ({
  ...read,
  format: { type },
});

// ── Computed values ─────────────────────────────────────────────────────────────────────────────

const compute =
  (formula: FormulaOperator) =>
  (...operands: Operand[]): Read => ({ source: { formula, operands } });

export const times = compute('product');
export const minus = compute('subtraction');
export const divided = compute('division');
export const rounded = compute('round');

export const roundedTo = (decimals: number, value: Operand): Read =>
  divided(rounded(times(value, 10 ** decimals)), 10 ** decimals);

/** Rounds an amount to whole cents. */
export const cents = (amount: Operand): Read => roundedTo(2, amount);

export const isComputed = (source: Read['source']): source is Computed => 'formula' in source;
