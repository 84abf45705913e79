/*
 * Carries out the actions that lead to another screen, to the password screen or to an outside
 * address. For a plain navigation it gathers parameters from the action's values, the current
 * bindings and the records the run has created, with their parents looked up in the store.
 */
import { TARGET_FORGOT_PASSWORD, transitions } from '../../platformConstants';
import type { AppDefinition, RecordId } from '../../types';
import { getTableKey, readTableKey } from '../bindings/selectorResolvers';
import { openLink } from '../services/openLink';
import { getItemById } from '../slices/dataSelectors';
import type { RootState } from '../state';
import type { Runner } from './ActionRun';
import { getPlainValues } from './actionValues';

/**
 * Adds the parents of created records to them, each under "datasource.table", so that the next screen
 * finds these too. The first created record that names a parent wins.
 */
export function addRelatedBindings(
  createdObjects: Readonly<Record<string, RecordId>>,
  state: RootState,
  app: Pick<AppDefinition, 'datasources'>,
): Record<string, unknown> {
  const parents: Record<string, unknown> = {};
  for (const [key, id] of Object.entries(createdObjects)) {
    const { datasourceId, tableId } = readTableKey(key);
    const datasource = app.datasources[datasourceId];
    const table = datasource?.type === 'api' ? undefined : datasource?.tables[tableId];
    const record = getItemById(state, tableId, id);
    // A created record that the store does not hold adds no parents, but its own id is still
    // returned below.
    if (!table || !record) continue;
    for (const [fieldId, { type }] of Object.entries(table.fields)) {
      if (typeof type !== 'object' || type.type !== 'belongsTo') continue;
      const parentKey = getTableKey({ datasourceId, tableId: type.tableId });
      // An order 5 whose buyer is 7 adds 'shop.users': 7 when buyer belongs to users.
      if (!(parentKey in parents)) parents[parentKey] = record[fieldId];
    }
  }
  return { ...parents, ...createdObjects };
}

export const openScreen: Runner<'navigate'> = (
  { target, transition },
  { params },
  { runtime, createdObjects },
) => {
  const state = runtime.getStore().getState();
  // Later spreads overwrite earlier ones. The created records come in twice: addRelatedBindings
  // returns them too, but the bindings in between would replace them, so they are repeated at the
  // end.
  runtime.navigate({
    target,
    transition,
    params: {
      ...getPlainValues(params),
      ...addRelatedBindings(createdObjects, state, runtime.getApp()),
      ...runtime.getBindings(),
      ...createdObjects,
    },
  });
};

export const openForgotPassword: Runner<'forgotPassword'> = (_options, _values, { runtime }) =>
  runtime.navigate({ target: TARGET_FORGOT_PASSWORD, transition: transitions.MODAL });

export const openAddress: Runner<'externalLink'> = async ({ useSystemBrowser }, { url }) => {
  if (url?.value) await openLink(String(url.value), useSystemBrowser);
};
