import { events, selectors } from '../../lib/platformConstants';
import type { Action, ActionGroup, ActionRef, Formula, Source, Value } from '../../lib/types';
import { isRelation } from '../definition/tables/defineTable';
import type { Step, Tap, Write } from './actions';
import { checkField, compileContent, compileSource, compileTest } from './compileValue';
import { getInput } from './inputs';
import { enter, getId, refuse, type Place } from './place';
import {
  getTable,
  isComputed,
  isRead,
  type Content,
  type InputName,
  type Read,
  type Test,
} from './values';

const isStep = (value: unknown): value is Step =>
  typeof value === 'object' && value !== null && 'step' in value;

export const isTap = (value: unknown): value is Tap =>
  isStep(value) || (Array.isArray(value) && value.length > 0 && value.every(isStep));

/** The options that the builder's own steps have. */
interface Options {
  bindingId?: Read;
  tableId?: string;
  fields?: Write[];
  params?: Record<string, Content>;
  /** The input of another screen has its id already. */
  inputId?: InputName | string;
}

/** Refuses a record that a field cannot hold. */
function checkValue({ field, value }: Write, place: Place): void {
  const tableId = getTable(value);
  if (!tableId || (isRelation(field) && field.type.tableId === tableId)) return;
  refuse(place, `"${field.name}" cannot hold a record of that table.`);
}

function compileWrites({ bindingId, tableId, fields = [] }: Options, place: Place) {
  return fields.map((write, index) => {
    const { field, value, operation } = write;
    const { fieldId } = field;
    checkField(field, tableId ?? getTable(bindingId), place);
    checkValue(write, place);
    if (fields.findIndex((other) => other.field.fieldId === fieldId) < index) {
      refuse(place, `"${field.name}" is written twice in one step. Make it two updates.`);
    }
    if (operation && !bindingId) refuse(place, `a new record gets its "${field.name}" by set().`);
    const source = compileActionValue(value, enter(place, 'fields', fieldId));
    // A linked record carries the operation inside its source.
    return {
      fieldId,
      source: operation ? { ...(source as Source), options: { operation } } : source,
    };
  });
}

const isRow = (value: Content) =>
  isRead(value) &&
  'selector' in value.source &&
  value.source.selector?.type === selectors.LIST_ITEM;

/** The record of a row travels by itself, whatever is passed for its table. */
function checkParams({ params = {} }: Options, place: Place): void {
  for (const [key, value] of Object.entries(params)) {
    const [, tableId = ''] = key.split('.');
    if (place.lists[tableId] && !isRow(value)) {
      refuse(place, 'pass() has no effect in a row of the same table: the row is handed on.');
    }
  }
}

/** Actions name records by their source; a format, a condition or a formula needs more. */
function compileActionValue(value: Content, place: Place): Value {
  if (!isRead(value)) return compileContent(value, place);
  const { source, format, options } = value;
  if (!isComputed(source) && !format && !options?.onlyIf) return compileSource(source, place);
  const binding = compileContent(value, place) as { source: Formula };
  return isComputed(source) ? binding.source : (binding as unknown as Value);
}

const compileOptions = (options: object, place: Place): object =>
  Object.fromEntries(
    Object.entries(options).map(([key, value]) => [key, compileOption(value, enter(place, key))]),
  );

function compileOption(value: unknown, place: Place): unknown {
  if (isRead(value)) return compileActionValue(value, place);
  if (Array.isArray(value)) return compileContent(value as (string | Read)[], place);
  return typeof value === 'object' && value !== null ? compileOptions(value, place) : value;
}

function compileCondition(groups: Test[][], place: Place) {
  const compiled = groups.map((tests, group) =>
    tests.map((test, index) => compileTest(test, enter(place, `${group}.${index}`))),
  );
  const [only, second] = compiled.flat();
  return second ? compiled : only;
}

function compileStep({ step, options, condition }: Step, place: Place): Action {
  const { fields, inputId, ...rest }: Options = options;
  checkParams(options, place);
  return {
    id: getId(place),
    actionType: step,
    options: {
      ...compileOptions(rest, place),
      ...(fields && { fields: compileWrites(options, place) }),
      ...(inputId && {
        inputId: typeof inputId === 'string' ? inputId : getInput(inputId, place).id,
      }),
      ...(condition && { conditional: compileCondition(condition, enter(place, 'condition')) }),
    },
  } as Action;
}

/** The group of actions that a tap runs, and the reference by which a prop names it. */
export function compileTap(tap: Tap, place: Place): { group: ActionGroup; ref: ActionRef } {
  // What actions read is fetched by way of the screen's action map.
  const here = { ...enter(place, 'tap'), bindings: {} };
  const steps = Array.isArray(tap) ? tap : [tap];
  const actions = steps.map((step, index) => compileStep(step, enter(here, String(index))));
  return {
    group: { type: 'action', eventType: events.TAP, actions },
    ref: { type: 'actionRef', actionId: getId(here) },
  };
}
