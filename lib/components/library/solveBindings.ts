import { evaluateBinding } from '../../data/bindings/evaluateBinding';
import { isBinding, isRecord } from '../../data/model/sources';
import type { EvaluationContext, EvaluationGetters } from '../../data/context';
import { getConditionValue } from '../../data/filters/getConditionValue';
import { isPending } from '../../data/slices/formInputs';
import type { Value } from '../../types';
import type { Callback } from './callbacks';
import { formatLibraryValue } from './formatLibraryValue';
import { hasRole, isActionRef, type LibraryProp } from './libraryProps';

/** What a component receives, with the props of its child components under the child's name. */
export type Values = Record<string, unknown>;

const COMPUTED = new Set<unknown>(['binding', 'formula', 'imageBinding', 'fileBinding']);

/** Anything else is a literal, or a record of settings. */
const isComputed = (stored: unknown): stored is Value =>
  Array.isArray(stored) || (isRecord(stored) && COMPUTED.has(stored.type));

/** The object states the value itself: it is the same wherever and whenever it is drawn. */
export function isFixed({ stored, input, role }: LibraryProp): boolean {
  const isSaved = hasRole({ role }, 'autosaveInput') && (stored ?? null) !== null;
  return !input && !isSaved && !isActionRef(stored) && !isComputed(stored);
}

// What has no value is left out, so that the component's own defaults hold.
function addValue(values: Values, { name, child }: LibraryProp, value: unknown): void {
  if (value === undefined || value === null) return;
  if (child) values[child] = { ...(values[child] as Values), [name]: value };
  else values[name] = value;
}

/** The fixed values of a component, and its text styles. */
export function getFixedValues(props: LibraryProp[], getters: EvaluationGetters): Values {
  const values: Values = {};
  for (const prop of props) {
    const { name, child, type, stored, styles } = prop;
    if (child) values[child] ??= {};
    if (isFixed(prop)) addValue(values, prop, formatLibraryValue(stored, type, stored, getters));
    if (!styles) continue;
    const target = (child ? values[child] : values) as Values;
    target.styles = { ...(target.styles as Values), [name]: styles };
  }
  return values;
}

function evaluate({ type, stored }: LibraryProp, context: EvaluationContext): unknown {
  return type === 'condition' && isBinding(stored)
    ? (getConditionValue(stored, context, evaluateBinding) ?? false)
    : evaluateBinding(stored as Value, context);
}

/** What an input holds, as its component takes it: a file with its address, on the device until it is stored. */
function formatHeld(held: unknown, type: string, context: EvaluationContext): unknown {
  if (isPending(held)) return { uri: held.preview, filename: held.filename };
  return isRecord(held) ? formatLibraryValue(held, type, undefined, context) : held;
}

function solveProp(prop: LibraryProp, callback: Callback | undefined, context: EvaluationContext) {
  const { type, stored, input } = prop;
  if (isActionRef(stored)) return callback;
  const value = formatLibraryValue(evaluate(prop, context), type, stored, context);
  if (input) {
    const held = formatHeld(evaluateBinding(input, context), type, context);
    return { value: held, initial: value, onChange: callback };
  }
  if (!hasRole(prop, 'autosaveInput')) return value;
  const isFile = type === 'file' && isRecord(value);
  return isFile ? { ...value, onChange: callback } : { value, onChange: callback };
}

/** Adds the values of props that depend on the store, or that call back, to the fixed ones. */
export function solveBindings(
  props: LibraryProp[],
  callbacks: ReadonlyMap<LibraryProp, Callback>,
  fixed: Values,
  context: EvaluationContext,
): Values {
  const values = { ...fixed };
  for (const prop of props) addValue(values, prop, solveProp(prop, callbacks.get(prop), context));
  return values;
}
