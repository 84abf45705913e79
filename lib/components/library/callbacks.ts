import { isEcho } from '../../data/actions/echoes';
import { executeAction } from '../../data/actions/executeAction';
import { getInputKey } from '../../data/bindings/getInputKey';
import { isBinding, isRecord, isRelation, isSource } from '../../data/model/sources';
import type { RuntimeGetters } from '../../data/context';
import type { StoredFile } from '../../data/protocol/postFile';
import { changeValue } from '../../data/slices/formInputs';
import { actionTypes, dataTypes, selectors, sourceTypes } from '../../platformConstants';
import type {
  Action,
  ActionGroup,
  FieldWrite,
  InputSource,
  LibraryObject,
  Literal,
  Source,
} from '../../types';
import { showChanges } from '../showChanges';
import { hasRole, isActionRef, type LibraryProp } from './libraryProps';
import { isStoredType, uploadIntoInput } from '../uploads/uploadIntoInput';
import { handleFileUpload } from './handleFileUpload';
import { getActionSourceValue } from '../../data/bindings/getActionSourceValue';
import { LOG_IN_FIRST } from '../../data/protocol/failures';
import { getAuthenticated } from '../../data/slices/auth';
import { showToast } from '../../data/slices/toasts';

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

async function handleAction(
  group: ActionGroup,
  { getRuntime }: CallbackHost,
  args: unknown[] = [],
  control: object = group,
) {
  const runtime = getRuntime();
  if (isEcho(control, runtime)) return { failed: true };
  const result = await executeAction(group, runtime, {
    getActionArguments: (index) => args[index],
  });
  showChanges([group], runtime);
  return result;
}

/** How a field of a record takes a value: a stored file by its address, with what is known of it. */
function getWrite(fieldId: string, value: unknown): FieldWrite {
  if (!isRecord(value)) return { fieldId, source: value as Literal };
  const { url, filename, size } = value as unknown as StoredFile;
  return { fieldId, source: url, fileName: filename, size };
}

/** The record that a field is saved in: behind a record of the signed-in user's, that one itself. */
function getSavedRecord(record: Source): Source {
  const { source: parent } = record;
  const isUsers =
    parent?.type === sourceTypes.BELONGS_TO &&
    parent.dataType === dataTypes.OBJECT &&
    parent.selector?.type === selectors.CURRENT_USER &&
    parent.source.type === sourceTypes.DATA;
  return isUsers ? parent : record;
}

/** The action that brings a changed value to where its binding reads it. */
function getAutosaveAction({ stored, type }: LibraryProp, value: unknown): Action | undefined {
  const source = isBinding(stored) && stored.source;
  const id = 'syntheticAction';
  if (!isSource(source)) return undefined;
  if (source.type === sourceTypes.AUTOSAVE && isRelation(source.source)) {
    const { fieldId, source: object1 } = source.source;
    const actionType = value ? actionTypes.CREATE_ASSOCIATION : actionTypes.DELETE_ASSOCIATION;
    return { id, actionType, options: { fieldId, object1, object2: source.value } };
  }
  if (source.type === sourceTypes.FIELD) {
    const fields = [getWrite(source.fieldId, value)];
    // A file is saved where its prop reads it.
    const bindingId = isStoredType(type) ? source.source : getSavedRecord(source.source);
    return { id, actionType: actionTypes.UPDATE_OBJECT, options: { bindingId, fields } };
  }
  return undefined;
}

/** A field of no record cannot be saved. Guests, who have none of their own, are told. */
function lacksRecord({ actionType, options }: Action, runtime: RuntimeGetters): boolean {
  if (actionType !== actionTypes.UPDATE_OBJECT) return false;
  const { dispatch, getState } = runtime.getStore();
  if (getActionSourceValue(options.bindingId, { ...runtime, state: getState() }).value)
    return false;
  if (!getAuthenticated(getState(), runtime.getDatasources())) dispatch(showToast(LOG_IN_FIRST));
  return true;
}

/** Keeps what the user gives a prop of a form, until an action writes it. */
const handleFormValueChange =
  (type: string, { objectId }: InputSource, { getRuntime }: CallbackHost): Callback =>
  async (value) => {
    const runtime = getRuntime();
    const key = getInputKey(objectId, runtime);
    if (isStoredType(type)) {
      return uploadIntoInput(type, key, value as object, 'error uploading file:', runtime);
    }
    runtime.getStore().dispatch(changeValue(key, value));
    return undefined;
  };

/** Saves each change of the prop's value; nothing for a prop that the component only shows. */
function setAutoSaveOnChange(prop: LibraryProp, host: CallbackHost): Callback | undefined {
  if (!hasRole(prop, 'autosaveInput') || prop.stored === undefined) return undefined;
  const failure = isStoredType(prop.type)
    ? 'ERROR: Could not update file'
    : 'ERROR: Could not update autosave value';
  return queueRuns(async (value) => {
    const action = getAutosaveAction(prop, value);
    if (!action) return console.warn(failure);
    if (lacksRecord(action, host.getRuntime())) return { failed: true };
    const group: ActionGroup = { type: 'action', eventType: 'tap', actions: [action] };
    return handleAction(group, host, [], prop);
  });
}

/** What a component calls for a prop: its action, or the change of its value. */
export function createCallback(prop: LibraryProp, host: CallbackHost): Callback | undefined {
  const { stored, type, input } = prop;
  if (isActionRef(stored)) {
    const group = host.object.actions?.[stored.actionId];
    return group && shareRun((...args) => handleAction(group, host, args));
  }
  if (input) return handleFormValueChange(type, input, host);
  const save = setAutoSaveOnChange(prop, host);
  if (!save || !isStoredType(type)) return save;
  return async (picked) => handleFileUpload(type, picked as object, save, host.getRuntime());
}
