import { Keyboard } from 'react-native';
import { executeAction, hasLink } from '../../data/actions/executeAction';
import { isBinding, isRelation, isSource } from '../../data/bindings/sources';
import type { RuntimeGetters } from '../../data/context';
import { changeValue } from '../../data/slices/formInputs';
import { actionTypes, sourceTypes } from '../../platformConstants';
import type { Action, ActionGroup, Binding, LibraryObject, Value } from '../../types';
import { hasRole, isActionRef, type LibraryProp } from './libraryProps';

/** Ends when everything that it started has run, and tells whether a part of that failed. */
export type Callback = (...args: unknown[]) => Promise<{ failed: boolean } | void>;

/** Callbacks outlive changes of their screen: they ask for what they need when they run. */
export interface CallbackHost {
  object: LibraryObject;
  /** The getters in force where the prop stands; for an item's prop, its record is the list's item. */
  getRuntime(): RuntimeGetters;
}

/** One run at a time: while one lasts, further calls share it. */
function shareRun(run: Callback): Callback {
  let running: ReturnType<Callback> | undefined;
  return (...args) =>
    (running ??= run(...args).finally(() => {
      running = undefined;
    }));
}

/** One run after another, so that the last value stays. */
function queueRuns(run: Callback): Callback {
  let last: Promise<unknown> = Promise.resolve();
  return (...args) => {
    const next = last.then(() => run(...args));
    last = next.catch(() => undefined);
    return next;
  };
}

async function runGroup(group: ActionGroup, { getRuntime }: CallbackHost, args: unknown[] = []) {
  const runtime = getRuntime();
  const result = await executeAction(group, runtime, {
    getActionArguments: (index) => args[index],
  });
  if (hasLink(group)) Keyboard.dismiss();
  runtime.setDirty();
  return result;
}

/** The write that brings a changed value to where its binding reads it. */
export function getAutosaveAction({ source }: Binding, value: unknown): Action | undefined {
  const id = 'syntheticAction';
  if (!isSource(source)) return undefined;
  if (source.type === sourceTypes.AUTOSAVE && isRelation(source.source)) {
    const { fieldId, source: object1 } = source.source;
    const actionType = value ? actionTypes.CREATE_ASSOCIATION : actionTypes.DELETE_ASSOCIATION;
    return { id, actionType, options: { fieldId, object1, object2: source.value } };
  }
  if (source.type === sourceTypes.FIELD) {
    const fields = [{ fieldId: source.fieldId, source: value as Value }];
    return {
      id,
      actionType: actionTypes.UPDATE_OBJECT,
      options: { bindingId: source.source, fields },
    };
  }
  return undefined;
}

/** What a component calls for a prop: its action, or the change of its value. */
export function createCallback(prop: LibraryProp, host: CallbackHost): Callback | undefined {
  const { stored, input } = prop;
  if (isActionRef(stored)) {
    const group = host.object.actions?.[stored.actionId];
    return group && shareRun((...args) => runGroup(group, host, args));
  }
  if (input) {
    return async (value) => {
      host.getRuntime().getStore().dispatch(changeValue(input.objectId, value));
    };
  }
  if (!hasRole(prop, 'autosaveInput') || !isBinding(stored)) return undefined;
  return queueRuns(async (value) => {
    const action = getAutosaveAction(stored, value);
    if (!action) return console.warn('ERROR: Could not update autosave value');
    return runGroup({ type: 'action', eventType: 'tap', actions: [action] }, host);
  });
}
