import AsyncStorage from '@react-native-async-storage/async-storage';
import type { Middleware, UnknownAction } from 'redux';
import type { WriteMeta } from '../slices/dataState';
import type { RootState } from '../state';
import { getFailureAnswer, isPostponed } from './failures';
import { request } from './request';
import { getPayload, unsafeGetToken } from './tokens';

const STORAGE_KEY = 'OFFLINE_WRITES';
const FIRST_PAUSE = 5_000;
const LONGEST_PAUSE = 300_000;

const METHODS = { UPDATE_OBJECT: 'put', DELETE_OBJECT: 'delete' } as const;

type WriteType = keyof typeof METHODS;

interface QueuedWrite {
  type: WriteType;
  meta: WriteMeta;
  /** Whose change it is: it never goes out under another name. */
  userId: unknown;
}

interface Operation extends UnknownAction {
  payload?: unknown;
  meta?: WriteMeta;
}

const getUserId = ({ datasourceId }: WriteMeta) => getPayload(unsafeGetToken(datasourceId))?.userId;

const isMine = ({ meta, userId }: QueuedWrite) => userId === getUserId(meta);

// Records are never saved: taking a write back needs them only while the app runs.
const omitRecords = (key: string, value: unknown) =>
  key === 'oldObject' || key === 'shownObject' ? undefined : value;

/** How a write ends; nothing while the service is out of reach, or the user signed out. */
async function sendWrite({ type, meta }: QueuedWrite): Promise<Operation | undefined> {
  try {
    const payload = await request(meta.datasourceId, meta.url, METHODS[type], meta.object);
    return { type: `${type}_FULFILLED`, payload, meta };
  } catch (failure) {
    const status = getFailureAnswer(failure)?.status;
    return status && status !== 401
      ? { type: `${type}_REJECTED`, payload: failure, meta }
      : undefined;
  }
}

/**
 * Keeps the updates and deletes that found no service, on the device, and sends them in their order
 * when it answers again. Later ones wait their turn. One that the service refuses is dropped, and
 * ends like any refused write.
 */
export const writeQueue: Middleware<object, RootState> = ({ dispatch }) => {
  let writes: QueuedWrite[] = [];
  let pause = FIRST_PAUSE;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let sending: Promise<void> | undefined;

  const loading = AsyncStorage.getItem(STORAGE_KEY)
    .then((text) => {
      writes = JSON.parse(text ?? '[]') as QueuedWrite[];
    })
    .catch(() => undefined);

  function keep(next: QueuedWrite[]) {
    writes = next;
    AsyncStorage.setItem(STORAGE_KEY, JSON.stringify(writes, omitRecords)).catch(() => undefined);
  }

  function tryLater() {
    clearTimeout(timer);
    timer = setTimeout(() => void sendAll(), pause);
    pause = Math.min(pause * 2, LONGEST_PAUSE);
  }

  async function sendInOrder() {
    await loading;
    for (let write = writes.find(isMine); write; write = writes.find(isMine)) {
      const outcome = await sendWrite(write);
      if (!outcome) return tryLater();
      const sent = write;
      keep(writes.filter((other) => other !== sent));
      pause = FIRST_PAUSE;
      dispatch(outcome);
    }
  }

  const sendAll = () => {
    sending ??= sendInOrder().finally(() => (sending = undefined));
    return sending;
  };

  /** Sends a write when all before it have gone out. */
  const sendBehind = (send: () => Promise<unknown>) => async () => {
    await sendAll();
    if (writes.some(isMine)) throw new Error('Earlier writes still wait for the service.');
    return send();
  };

  return (next) => (action) => {
    const { type, payload, meta } = action as Operation;
    if (typeof payload === 'function' && type in METHODS) {
      return next({ type, payload: sendBehind(payload as () => Promise<unknown>), meta });
    }
    const failed = (Object.keys(METHODS) as WriteType[]).find(
      (kind) => type === `${kind}_REJECTED`,
    );
    if (failed && meta && isPostponed(meta, payload)) {
      keep([...writes, { type: failed, meta, userId: getUserId(meta) }]);
      tryLater();
    } else if (writes.length > 0 && type.endsWith('_FULFILLED')) {
      void sendAll();
    }
    return next(action);
  };
};
