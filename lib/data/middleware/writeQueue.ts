import type { Middleware, UnknownAction } from 'redux';
import type { WriteMeta } from '../slices/dataState';
import type { RootState } from '../state';
import { isPostponed, isRefused } from '../protocol/failures';
import { runAlone } from '../protocol/otherTabs';
import { request } from '../protocol/request';
import { getUserId, unsafeGetToken } from '../protocol/tokens';
import { openWaitingWrites, type WaitingWrite } from './waitingWrites';

const FIRST_PAUSE = 5_000;
const LONGEST_PAUSE = 300_000;

const METHODS = { UPDATE_OBJECT: 'put', DELETE_OBJECT: 'delete' } as const;

/** The operations that ask the database service, and so must see the writes before them. */
const ON_RECORDS = /^(FETCH|CREATE|UPDATE|DELETE)_/;

interface Operation extends UnknownAction {
  payload?: unknown;
  meta?: WriteMeta;
}

const isMine = ({ meta }: WaitingWrite) =>
  meta.userId === getUserId(unsafeGetToken(meta.datasourceId));

/** Tells how a write has ended, or that it goes on waiting: its session may have ended. */
async function sendWrite({ type, meta }: WaitingWrite): Promise<Operation> {
  try {
    const payload = await request(meta.datasourceId, meta.url, METHODS[type], meta.object);
    return { type: `${type}_FULFILLED`, payload, meta };
  } catch (failure) {
    if (isRefused(failure)) return { type: `${type}_REJECTED`, payload: failure, meta };
    return { type: 'POSTPONED', payload: failure };
  }
}

/**
 * The offline queue: keeps the updates and deletes that found no service, on the device, and sends them
 * in their order when it answers again. Later requests wait their turn. One that the service refuses is
 * dropped, and ends like any refused write.
 */
export const writeQueue: Middleware<object, RootState> = ({ dispatch }) => {
  const waiting = openWaitingWrites(({ type, meta }) => {
    dispatch({ type: `${type}_FULFILLED`, payload: {}, meta });
  });
  let pause = FIRST_PAUSE;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let sending: Promise<void> | undefined;
  /** By a record's address, the end of the last write to it. */
  const lastWrites = new Map<string, Promise<unknown>>();

  function tryLater() {
    clearTimeout(timer);
    timer = setTimeout(() => void sendAll(), pause);
    pause = Math.min(pause * 2, LONGEST_PAUSE);
  }

  const findMine = async () => (await waiting.getAll()).find(isMine);

  async function sendInOrder() {
    await waiting.reload();
    for (let write = await findMine(); write; write = await findMine()) {
      const outcome = await sendWrite(write);
      dispatch(outcome);
      if (outcome.type === 'POSTPONED') return tryLater();
      pause = FIRST_PAUSE;
      await waiting.remove(write);
    }
  }

  const sendAll = () => {
    sending ??= findMine()
      .then((write) => write && runAlone('SENDING_WRITES', sendInOrder))
      .finally(() => (sending = undefined));
    return sending;
  };

  /** Tries the waiting writes first. What could not be mixed up with them goes out in any case. */
  const sendBehind = async (send: () => Promise<unknown>, write?: WriteMeta) => {
    await sendAll();
    const left = await waiting.getAll();
    if (write && left.some(({ meta }) => meta.userId === write.userId)) {
      throw new Error('Earlier writes still wait for the service.');
    }
    return send();
  };

  return (next) => (action) => {
    const { type, payload, meta } = action as Operation;
    if (typeof payload === 'function' && ON_RECORDS.test(type)) {
      const write = type in METHODS ? meta : undefined;
      const send = () => sendBehind(payload as () => Promise<unknown>, write);
      if (!write) return next({ type, payload: send, meta });
      // An earlier write may yet time out: sent again, it would undo one that had overtaken it.
      const earlier = lastWrites.get(write.url);
      const result = next({ type, payload: () => earlier?.then(send) ?? send(), meta });
      const ended = Promise.allSettled([result]).then(() => {
        if (lastWrites.get(write.url) === ended) lastWrites.delete(write.url);
      });
      lastWrites.set(write.url, ended);
      return result;
    }
    const failed = (Object.keys(METHODS) as WaitingWrite['type'][]).find(
      (kind) => type === `${kind}_REJECTED`,
    );
    if (failed && meta && isPostponed(meta, payload)) {
      void waiting.add({ type: failed, meta });
      tryLater();
    }
    return next(action);
  };
};
