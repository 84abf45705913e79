import { bindingTypes, selectors } from '../../lib/platformConstants';
import type {
  Binding,
  BindingType,
  FilterCondition,
  Formula,
  FormulaNode,
  ImageBinding,
  Source,
  Value,
} from '../../lib/types';
import { isRelation, type FieldHandle } from '../definition/tables/defineTable';
import { getInput } from './inputs';
import type { ListSource } from './lists';
import { enter, getId, refuse, type Place } from './place';
import {
  isComputed,
  isRead,
  row,
  type Computed,
  type Content,
  type NamingSource,
  type Operand,
  type Read,
  type Test,
} from './values';

/** Refuses a field that is used with the records of another table. */
export function checkField(field: FieldHandle, tableId: string | undefined, place: Place): void {
  if (field.tableId === tableId) return;
  refuse(place, `"${field.name}" is a field of ${field.table}, but is used on another table.`);
}

/** The ids of the list or the input that a source reads. */
function resolveNames(source: NamingSource, place: Place): object | undefined {
  const selector = 'selector' in source ? source.selector : undefined;
  if (source.input) {
    const { id, lists } = getInput(source.input, place);
    if (!selector) return { objectId: lists.length ? [...lists, id] : id };
    if (lists.length) refuse(place, 'a select in the rows of a list cannot be read.');
    return { selector: { ...selector, selectObjectId: id } };
  }
  if (selector?.type !== selectors.LIST_ITEM || !('tableId' in source)) return undefined;
  const listObjectId =
    place.lists[source.tableId ?? ''] ?? refuse(place, 'row() has no list of its table around it.');
  return { selector: { ...selector, listObjectId } };
}

export function compileSource(source: ListSource & NamingSource, place: Place): Source {
  const { where, order, ...stored } = source;
  delete stored.input;
  const compiled: Record<string, unknown> = { ...stored, ...resolveNames(source, place) };
  if (source.source) compiled.source = compileSource(source.source, place);
  if ('value' in source) compiled.value = compileSource(source.value, place);
  const tableId = 'tableId' in source ? source.tableId : undefined;
  if (order) {
    const { field, direction } = order;
    checkField(field, tableId, place);
    compiled.sort = { fieldId: field.fieldId, direction, type: field.type };
  }
  if (where?.length) {
    const options = 'options' in source ? source.options : {};
    compiled.options = { ...options, filter: compileFilter(where, tableId ?? '', place) };
  }
  return compiled as unknown as Source;
}

function compileFilter(groups: Test[][], tableId: string, place: Place): FilterCondition[][] {
  // A test may look at the record that it is made for as at a row of the list.
  const lists = { ...place.lists, [tableId]: place.lists[tableId] ?? getId(place) };
  return groups.map((tests, group) =>
    tests.map(({ tested, comparator, comparison }, index) => {
      const here = enter({ ...place, lists }, 'where', `${group}.${index}`);
      if (!isRead(tested)) checkField(tested, tableId, place);
      // A record comes without its lists: they are fetched only for what reads them in the row.
      const value = !isRead(tested) && isList(tested) ? row(tested) : tested;
      return {
        id: getId(here),
        fieldId: isRead(value) ? compileRead(value, enter(here, 'field')) : value.fieldId,
        comparator,
        ...(comparison !== undefined && { comparison: compileContent(comparison, here) }),
      };
    }),
  );
}

const isList = (field: FieldHandle) => isRelation(field) && field.type.type !== 'belongsTo';

function compileFormula({ formula, operands }: Computed, place: Place): Formula {
  const compileNode =
    (outer: Place) =>
    (operand: Operand, index: number): FormulaNode => {
      if (typeof operand === 'number') return operand;
      const here = enter(outer, String(index));
      if (isComputed(operand.source)) {
        return [operand.source.formula, ...operand.source.operands.map(compileNode(here))];
      }
      return compileRead({ source: operand.source }, here);
    };
  return {
    type: 'formula',
    id: getId(place),
    parsedFormula: [formula, ...operands.map(compileNode(place))],
    outputDataType: 'number',
  };
}

/** The binding of a value; the screen then fetches what it reads. */
export function compileRead(
  { source, format, options }: Read,
  place: Place,
  bindingType: BindingType = bindingTypes.LIBRARY_PROP,
): Binding {
  const id = getId(place);
  const condition = options?.onlyIf && compileTest(options.onlyIf, enter(place, 'onlyIf'));
  const binding: Binding = {
    type: 'binding',
    id,
    bindingType,
    source: isComputed(source) ? compileFormula(source, place) : compileSource(source, place),
    ...(format && { format }),
    ...(options && { options: { ...options, onlyIf: condition } }),
  };
  place.bindings[id] = binding;
  return binding;
}

function compileImage(image: Read, place: Place): ImageBinding {
  const binding = compileRead(image, place);
  return { type: 'imageBinding', imageType: 'internal', binding, options: binding.options };
}

export function compileContent(content: Content, place: Place): Value {
  if (Array.isArray(content)) {
    return content.map((part, index) =>
      typeof part === 'string' ? part : compileRead(part, enter(place, String(index))),
    );
  }
  if (!isRead(content)) return content;
  return content.options?.placeholderImage
    ? compileImage(content, place)
    : compileRead(content, place);
}

/** A condition as objects and actions store it. */
export function compileTest(
  { tested, comparator, comparison }: Test,
  place: Place,
  bindingType?: BindingType,
) {
  if (!isRead(tested))
    refuse(place, `say whose "${tested.name}" is tested: me(), route() or row().`);
  const binding = {
    ...compileRead(tested, place, bindingType),
    comparator,
    ...(comparison !== undefined && {
      comparison: compileContent(comparison, enter(place, 'comparison')),
    }),
  };
  place.bindings[binding.id] = binding;
  return binding;
}
