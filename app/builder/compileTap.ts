import { events } from '../../lib/platformConstants';
import type { Action, ActionGroup, ActionRef, Formula, Source, Value } from '../../lib/types';
import type { Step, Tap, Write } from './actions';
import {
  compileContent,
  compileSource,
  compileTest,
  enter,
  getId,
  isRead,
  resolveName,
  type Place,
} from './compileValue';
import { isComputed, type Content, type Read } from './values';

const isStep = (value: unknown): value is Step =>
  typeof value === 'object' && value !== null && 'step' in value;

export const isTap = (value: unknown): value is Tap =>
  isStep(value) || (Array.isArray(value) && value.length > 0 && value.every(isStep));

/** A linked record carries the operation inside its source. */
function compileWrite({ fieldId, source }: Write, place: Place) {
  if (typeof source === 'object' && source !== null && 'link' in source) {
    const { link, operation } = source as { link: Source; operation: string };
    return { fieldId, source: { ...compileSource(link, place), options: { operation } } };
  }
  return { fieldId, source: compileActionValue(source as Content, place) };
}

/** Actions name records by their source; only a format or a formula needs more. */
function compileActionValue(value: Content, place: Place): Value {
  if (!isRead(value)) return compileContent(value, place);
  const { source, format } = value;
  if (!isComputed(source) && !format) return compileSource(source, place);
  const binding = compileContent(value, place) as { source: Formula };
  return isComputed(source) ? binding.source : (binding as unknown as Value);
}

const compileOptions = (options: object, place: Place): object =>
  Object.fromEntries(
    Object.entries(options).map(([key, value]) => [key, compileOption(value, enter(place, key))]),
  );

function compileOption(value: unknown, place: Place): unknown {
  if (
    Array.isArray(value) &&
    value.some((entry) => Object(entry) === entry && 'fieldId' in entry)
  ) {
    return (value as Write[]).map((write) => compileWrite(write, enter(place, write.fieldId)));
  }
  if (isRead(value)) return compileActionValue(value, place);
  if (typeof value === 'string' && place.path.at(-1) === 'inputId') {
    return resolveName(value, place);
  }
  if (Array.isArray(value)) return compileContent(value as (string | Read)[], place);
  return typeof value === 'object' && value !== null ? compileOptions(value, place) : value;
}

function compileStep({ step, options, condition }: Step, place: Place): Action {
  return {
    id: getId(place),
    actionType: step,
    options: {
      ...compileOptions(options, place),
      ...(condition && { conditional: compileTest(condition, enter(place, 'condition')) }),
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
