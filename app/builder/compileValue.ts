import { bindingTypes } from '../../lib/platformConstants';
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
import type { Test } from './conditions';
import type { ListSource } from './lists';
import { makeId } from './makeId';
import {
  INPUT,
  isComputed,
  LIST_OF,
  PROP,
  type Computed,
  type Content,
  type Operand,
  type Read,
} from './values';

/** Where a value stands: what it reads by name gets its id from here. */
export interface Place {
  screen: string;
  /** The names down to the value, which make its id. */
  path: string[];
  /** The innermost list around the value for each table, by table id. */
  lists: Readonly<Record<string, string>>;
  /** The screen fetches what these bindings read. */
  bindings: Record<string, Binding>;
}

export const enter = (place: Place, ...names: string[]): Place => ({
  ...place,
  path: [...place.path, ...names],
});

export const getId = ({ screen, path }: Place): string => makeId(screen, ...path);

export const isRead = (value: unknown): value is Read =>
  typeof value === 'object' && value !== null && 'source' in value && !('fieldId' in value);

/** Puts ids in the place of the names by which lists and inputs are called. */
export function resolveName(name: string, place: Place): string {
  if (name.startsWith(INPUT)) {
    const [path = '', ...prop] = name.slice(INPUT.length).split(PROP);
    return [makeId(place.screen, ...path.split('/')), ...prop].join('.');
  }
  if (!name.startsWith(LIST_OF)) return name;
  const list = place.lists[name.slice(LIST_OF.length)];
  if (!list) throw new Error(`row() at ${place.path.join('/')}: no list of that table around it.`);
  return list;
}

export function compileSource(source: Source, place: Place): Source {
  const { where, ...rest } = source as ListSource;
  const compiled: Record<string, unknown> = { ...rest };
  if (source.source) compiled.source = compileSource(source.source, place);
  if ('value' in source) compiled.value = compileSource(source.value, place);
  if ('objectId' in source) {
    const { objectId } = source;
    compiled.objectId = Array.isArray(objectId)
      ? objectId.map((name) => resolveName(name, place))
      : resolveName(objectId, place);
  }
  if ('selector' in source && source.selector) {
    compiled.selector = Object.fromEntries(
      Object.entries(source.selector).map(([key, name]) => [key, resolveName(name, place)]),
    );
  }
  if (where) {
    const options = 'options' in source ? source.options : {};
    compiled.options = {
      ...options,
      filter: compileFilter(where, compiled as unknown as Source, place),
    };
  }
  return compiled as unknown as Source;
}

function compileFilter(groups: Test[][], list: Source, place: Place): FilterCondition[][] {
  const tableId = 'tableId' in list ? (list.tableId ?? '') : '';
  // A test may look at the record that it is made for as at a row of the list.
  const lists = { ...place.lists, [tableId]: place.lists[tableId] ?? getId(place) };
  return groups.map((tests, group) =>
    tests.map(({ tested, comparator, comparison }, index) => {
      const here = enter({ ...place, lists }, 'where', `${group}.${index}`);
      return {
        id: getId(here),
        fieldId: isRead(tested) ? compileRead(tested, enter(here, 'field')) : tested.fieldId,
        comparator,
        ...(comparison !== undefined && { comparison: compileContent(comparison, here) }),
      };
    }),
  );
}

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
  const binding: Binding = {
    type: 'binding',
    id,
    bindingType,
    source: isComputed(source) ? compileFormula(source, place) : compileSource(source, place),
    ...(format && { format }),
    ...(options && { options }),
  };
  place.bindings[id] = binding;
  return binding;
}

const compileImage = (image: Read, place: Place): ImageBinding => ({
  type: 'imageBinding',
  imageType: 'internal',
  binding: compileRead(image, place),
  options: image.options,
});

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
  if (!isRead(tested)) throw new Error(`A plain field can only be tested in a list's "where".`);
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
