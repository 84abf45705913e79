/*
 * Turns an action's two sources into records and dispatches the matching association change. The
 * two exported runners share one body and differ in the operation they pass on. Values resolved
 * before the run go through getTarget, then changeLink sends the request, so the checks for
 * sign-in and for a common datasource come before anything is dispatched.
 */
import { actionTypes } from '../../platformConstants';
import { LOG_IN_FIRST } from '../protocol/failures';
import { unsafeGetToken } from '../protocol/tokens';
import { createAssociation, deleteAssociation } from '../slices/data';
import { ActionFailure, type ActionRun, type OptionsOf, type Runner } from './ActionRun';
import { getTarget, type Target } from './targets';

const { CREATE_ASSOCIATION, DELETE_ASSOCIATION } = actionTypes;

const links = {
  [CREATE_ASSOCIATION]: createAssociation,
  [DELETE_ASSOCIATION]: deleteAssociation,
};

export type LinkOperation = keyof typeof links;

/** Links or unlinks two records. Without both of them, or for another operation, nothing is sent. */
export async function changeLink(
  operation: LinkOperation,
  first: Target | undefined,
  fieldId: string,
  second: Target | undefined,
  { dispatch, runtime, hasLedOn }: ActionRun,
): Promise<void | 'skipped'> {
  if (!first || !second || !(operation in links)) return 'skipped';
  const change = links[operation];
  await dispatch(
    change({
      baseURL: runtime.getBaseURL(),
      datasourceId: first.datasourceId,
      table1Id: first.tableId,
      object1Id: first.objectId,
      table2Id: second.tableId,
      object2Id: second.objectId,
      fieldId,
      isSilent: hasLedOn,
    }),
  );
}

const changeAssociation =
  (operation: LinkOperation): Runner<'createAssociation'> =>
  async (options: OptionsOf<'createAssociation'>, values, run) => {
    const { object1, object2, fieldId } = options;
    if (!object1 || !object2 || !fieldId) return 'skipped';
    // The options double as the list row here, so the row's objectId can stand in for the first
    // record; the second has no such fallback.
    const first = getTarget(object1, values.object1?.value, options);
    const second = getTarget(object2, values.object2?.value);
    if ((!first || !second) && !unsafeGetToken(object1.datasourceId)) {
      throw new ActionFailure('Nobody is signed in.', LOG_IN_FIRST);
    }
    // The request carries one datasourceId, the first record's. A single missing record also ends
    // here, as undefined differs from 'shop'; two missing ones are skipped in changeLink.
    if (first?.datasourceId !== second?.datasourceId) return 'skipped';
    return changeLink(operation, first, fieldId, second, run);
  };

export const linkRecords = changeAssociation(CREATE_ASSOCIATION);
export const unlinkRecords = changeAssociation(DELETE_ASSOCIATION);
