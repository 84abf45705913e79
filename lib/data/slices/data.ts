import { fields as builtInFields } from '../../platformConstants';
import type { Datasource, RecordId } from '../../types';
import type { StoredRecord } from '../model/StoredRecord';
import { apiURL, getEndpoint } from '../protocol/apiURL';
import { buildURL, type ExternalQuery } from '../protocol/buildURL';
import { createKey } from '../protocol/createKey';
import { isAccountGone } from '../protocol/failures';
import { insist, openSender, request, type Answer, type Send } from '../protocol/request';
import { getUserId, unsafeGetToken } from '../protocol/tokens';
import { encodeURL } from '../protocol/urls';
import { asyncOperation, type Deferred } from './asyncOperation';
import type { UserId } from './auth';
import type { FetchDescription, FetchMeta, MaybeSilent, WriteMeta } from './dataState';

let lastRequest = 0;

type Fetch = (
  baseURL: string,
  description: FetchDescription,
) => Deferred<Promise<{ value: Pick<Answer, 'data'> }>>;

/** Nothing is sent for an API collection without an endpoint that fits. */
const fetchAs =
  (type: string): Fetch =>
  (baseURL, { external, ...description }) =>
  async (dispatch) => {
    const { datasource, datasourceId } = description;
    const url =
      datasource?.type === 'api'
        ? apiURL(description)
        : buildURL(baseURL, { external, ...description });
    if (!url) return { value: { data: undefined } };

    const meta: FetchMeta = { ...description, request: ++lastRequest };
    const token = unsafeGetToken(datasourceId);
    const send = () =>
      request(datasourceId, url).finally(() => {
        // What one user may see, or may not, says nothing to the next.
        if (token !== unsafeGetToken(datasourceId)) throw new Error('The session has changed.');
      });
    return dispatch(asyncOperation(type, send, meta));
  };

const fetchCollection = fetchAs('FETCH_COLLECTION');
const fetchItem = fetchAs('FETCH_OBJECT');

/** Fetches the list or the record that a dependency describes. */
export const fetch: Fetch = (baseURL, description) => {
  const { datasource, collectionId, endpointId, id } = description;
  const endpoint = getEndpoint(datasource, collectionId, endpointId);
  const isList = endpoint ? endpoint.type === 'list' || endpoint.isList : (id ?? null) === null;
  return (isList ? fetchCollection : fetchItem)(baseURL, description);
};

/** Keeps only the first records of a list; the others are fetched again when they are needed. */
export const shortenList = ({ bindingId = [], routeParams }: FetchDescription, length: number) => ({
  type: 'data/shortenList' as const,
  bindingId,
  routeParams,
  length,
});

interface TableTarget extends MaybeSilent {
  datasourceId: string;
  tableId: string;
  datasource?: Datasource;
  external?: ExternalQuery;
}

interface RecordTarget extends TableTarget {
  objectId: RecordId;
}

type Fields = Record<string, unknown>;

interface Creation extends TableTarget {
  object: Fields;
  /** Tells the service which record is meant: asked for it again, it gives the one of the first time. */
  key?: string;
}

/** Creates a record; the result is the record as the service has stored it. */
export function createObject(
  baseURL: string,
  { object, key = createKey(), isSilent, ...target }: Creation,
): Deferred<Promise<{ value: Answer<StoredRecord> }>> {
  const { datasourceId, tableId } = target;
  const send = insist(openSender(datasourceId, isSilent));
  const headers = { 'Idempotency-Key': key };
  return asyncOperation(
    'CREATE_OBJECT',
    () => send<StoredRecord>(buildURL(baseURL, target), 'post', object, headers),
    { datasourceId, tableId, isSilent },
  );
}

/** Fields that only the service can judge, and passwords, are neither shown ahead nor kept. */
export const requiresValidation = (
  { datasource, tableId }: TableTarget,
  object: Fields,
): boolean => {
  const fields = datasource?.type === 'api' ? {} : datasource?.tables[tableId]?.fields;
  return Object.keys(object).some(
    (id) =>
      id === builtInFields.PASSWORD ||
      fields?.[id]?.requiresValidation ||
      fields?.[id]?.type === 'password',
  );
};

/** An update, or without fields a deletion. */
interface Change extends TableTarget {
  object?: Fields;
  /** Without an answer its run ends, and leaves something undone. */
  isPartial?: boolean;
  /** Whose change it is, if not that of whoever is signed in now. */
  userId?: UserId;
}

const endsAccount = ({ object, datasource, tableId }: Change): boolean =>
  !object && datasource?.type !== 'api' && datasource?.auth.table === tableId;

/** Whether a change that finds no service is sent again later. */
export function isRepeatable(change: Change): boolean {
  if (change.isPartial) return false;
  if (change.object) return !requiresValidation(change, change.object);
  // Nobody loses an account later than at the moment of the decision.
  return !endsAccount(change);
}

/** What every write to a record tells of itself, and what sends it in the name of its user. */
function openWrite(baseURL: string, write: RecordTarget & Change) {
  const { datasourceId, tableId, objectId, isSilent } = write;
  const signedIn = getUserId(unsafeGetToken(datasourceId));
  const { userId = signedIn } = write;
  const url = buildURL(baseURL, { ...write, id: objectId });
  const isKept = isRepeatable(write);
  const target = { datasourceId, tableId, objectId, userId, url, isSilent, isRepeatable: isKept };
  const send = openSender(datasourceId, isSilent);
  const sendLater: Send = () => Promise.reject(new Error('Its user has signed out.'));
  const isMine = userId === signedIn;
  return { target, isMine, send: !isMine ? sendLater : isKept ? send : insist(send) };
}

/** Writes fields of a record. The change is shown at once, and taken back if it is refused. */
export function updateObject(
  baseURL: string,
  write: RecordTarget & Change & Required<Pick<Change, 'object'>>,
) {
  const { object } = write;
  const { target, isMine, send } = openWrite(baseURL, write);
  const isShown = isMine && !requiresValidation(write, object);
  const shown = isShown ? { ...object, updated_at: new Date().toISOString() } : undefined;
  const meta: WriteMeta = { ...target, object, shown };
  return asyncOperation('UPDATE_OBJECT', () => send(target.url, 'put', object), meta);
}

/** Deletes a record. It disappears at once, and comes back if the service refuses. */
export function deleteObject(baseURL: string, write: RecordTarget & Omit<Change, 'object'>) {
  const { target, isMine, send } = openWrite(baseURL, write);
  const shown = isMine ? null : undefined;
  const meta: WriteMeta = { ...target, shown, endsAccount: endsAccount(write) };
  const remove = () =>
    send(target.url, 'delete').catch((failure: { response?: Answer }) => {
      // The first answer to the deletion of an account was lost, and now there is none to delete.
      if (isAccountGone(failure) && failure.response) return failure.response;
      throw failure;
    });
  return asyncOperation('DELETE_OBJECT', remove, meta);
}

/** Two records and the relation field of the first that links them. */
export interface Association extends MaybeSilent {
  baseURL: string;
  datasourceId: string;
  table1Id: string;
  object1Id: RecordId;
  table2Id: string;
  object2Id: RecordId;
  fieldId: string;
}

const getRelationURL = (association: Association, rest: string[] = []) => {
  const { baseURL, datasourceId, table1Id: tableId, object1Id: id, fieldId } = association;
  return buildURL(baseURL, { datasourceId, tableId, id, fieldId: [fieldId, ...rest].join('/') });
};

export const createAssociation = (association: Association) => {
  const { datasourceId, table2Id: tableId, object2Id: id, isSilent } = association;
  const send = insist(openSender(datasourceId, isSilent));
  const url = getRelationURL(association);
  return asyncOperation('CREATE_ASSOCIATION', () => send(url, 'post', { tableId, id }), {
    isSilent,
  });
};

export const deleteAssociation = (association: Association) => {
  const { datasourceId, table2Id, object2Id, isSilent } = association;
  const send = insist(openSender(datasourceId, isSilent));
  const url = getRelationURL(association, [table2Id, encodeURL(String(object2Id))]);
  return asyncOperation('DELETE_ASSOCIATION', () => send(url, 'delete'), { isSilent });
};
