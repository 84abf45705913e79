import { dataTypes, selectors, sourceTypes } from '../../lib/platformConstants';
import type {
  BindingOptions,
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
import { makeId } from './makeId';

/** Something that a screen reads: a record, a field, a list, or what is computed from them. */
export interface Read {
  source: Source | Computed;
  format?: Format;
  options?: BindingOptions;
}

export interface Computed {
  formula: FormulaOperator;
  operands: Operand[];
}

export type Operand = Read | number;

/** A value, or texts and values that are joined to one text. */
export type Content = Read | Literal | (string | Read)[];

// Lists and inputs are named here; a screen puts the ids of its own objects in their place.
export const LIST_OF = 'list of ';
export const INPUT = 'input ';
/** Between the name of a library component and the prop that holds its value. */
export const PROP = ' prop ';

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

const readThrough = (getSelector: (tableId: string) => Selector): Reader =>
  ((first: TableHandle | FieldHandle, ...rest: FieldHandle[]): Read => {
    const { tableId } = first;
    const record: Source = {
      type: sourceTypes.DATA,
      dataType: dataTypes.OBJECT,
      datasourceId,
      tableId,
      selector: getSelector(tableId),
    };
    const path = isTable(first) ? [] : [first, ...rest];
    return { source: path.reduce(readField, record) };
  }) as Reader;

/** The signed-in user: `me(users.email)`. */
export const me = readThrough(() => ({ type: selectors.CURRENT_USER }));

/** The record that the screen was opened with: `route(product.name)`. */
export const route = readThrough(() => ({ type: selectors.ROUTE_PARAM }));

/** The record of the row around the value: `row(orderItems.price)`. */
export const row = readThrough((tableId) => ({
  type: selectors.LIST_ITEM,
  listObjectId: `${LIST_OF}${tableId}`,
}));

/** The record that an earlier action of the same tap has created. */
export const created = readThrough(() => ({ type: selectors.CREATED_OBJECT }));

/** The record picked in a select of this screen: `picked('color', productColors.name)`. */
export const picked = <A extends TableKey>(
  select: string,
  handle: TableHandle<A> | FieldHandle<A>,
): Read =>
  readThrough(() => ({
    type: selectors.SELECT_VALUE,
    selectObjectId: `${INPUT}${select}`,
  }))(handle);

const readInput = (objectId: string | string[], dataType: DataType = dataTypes.TEXT): Read => ({
  source: { type: sourceTypes.INPUT, dataType, objectId },
});

/** What is typed into an input of this screen. Inside groups it has a path: "search/text". */
export const typed = (input: string): Read => readInput(`${INPUT}${input}`);

/** What is typed into the input of the row around the value; the row is a record of this table. */
export const typedInRow = ({ tableId }: TableHandle, input: string): Read =>
  readInput([`${LIST_OF}${tableId}`, `${INPUT}${input}`]);

/** What is typed into an input of another screen, which lies below this one. */
export const typedOn = (screen: ScreenKey, input: string): Read => readInput(makeId(screen, input));

/** The picture that an image upload of this screen holds. */
export const uploaded = (input: string): Read => readInput(`${INPUT}${input}`, dataTypes.IMAGE);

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
