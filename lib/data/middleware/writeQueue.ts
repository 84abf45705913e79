import type { Middleware, UnknownAction } from 'redux';
import type { WriteMeta } from '../slices/dataState';
import type { RootState } from '../state';
import { getFailureAnswer, isAccountGone, isPostponed, isRefused } from '../protocol/failures';
import { runAlone } from '../protocol/otherTabs';
import { request } from '../protocol/request';
import { getUserId, unsafeGetToken } from '../protocol/tokens';
import { openWaitingWrites, type WaitingWrite } from './waitingWrites';

/** Every request tries the writes that wait. Without one, they are tried after so long. */
const PAUSE = 10_000;

const METHODS = { UPDATE_OBJECT: 'put', DELETE_OBJECT: 'delete' } as const;

/** The operations that ask the database service, and so must see the writes before them. */
const ON_RECORDS = /^(FETCH|CREATE|UPDATE|DELETE)_/;

interface Operation extends UnknownAction {
  payload?: unknown;
  meta?: WriteMeta;
}

const isMine = ({ meta }: WaitingWrite) =>
  meta.userId === getUserId(unsafeGetToken(meta.datasourceId));

/**
 * The offline queue: keeps the updates and deletes that found no service, on the device, and sends them
 * in their order when it answers again. Later requests wait their turn. One that the service refuses is
 * dropped, and ends like any refused write; so does one at which it fails while it answers others, as
 * soon as another write has to pass.
 */
export const writeQueue: Middleware<object, RootState> = ({ dispatch }) => {
  const waiting = openWaitingWrites(({ type, meta }) => {
    dispatch({ type: `${type}_FULFILLED`, payload: {}, meta });
  });
  let timer: ReturnType<typeof setTimeout> | undefined;
  let sending: Promise<void> | undefined;
  /** Whether the service has carried out another request since the writes last had to wait. */
  let isWorking = false;
  /** Whether another write has to pass them. */
  let isInTheWay = false;
  /** By a record's address, the end of the last write to it. */
  const lastWrites = new Map<string, Promise<unknown>>();

  function tryLater() {
    isWorking = false;
    clearTimeout(timer);
    timer = setTimeout(() => void sendAll(), PAUSE);
  }

  /** Tells how a write has ended, or that it goes on waiting: its session may have ended. */
  async function sendWrite({ type, meta }: WaitingWrite): Promise<Operation> {
    try {
      const payload = await request(meta.datasourceId, meta.url, METHODS[type], meta.object);
      return { type: `${type}_FULFILLED`, payload, meta };
    } catch (payload) {
      const { status = 0 } = getFailureAnswer(payload) ?? {};
      const isOver = isRefused(payload) || (isWorking && isInTheWay && status >= 500);
      return { type: isOver ? `${type}_REJECTED` : 'POSTPONED', payload, meta };
    }
  }

  const findMine = async () => (await waiting.getAll()).find(isMine);

  async function sendInOrder() {
    await waiting.reload();
    for (let write = await findMine(); write; write = await findMine()) {
      const outcome = await sendWrite(write);
      dispatch(outcome);
      const { key, meta } = write;
      // Nobody can send the others of an account that has been deleted.
      const isLast = isAccountGone(outcome.payload);
      if (outcome.type === 'POSTPONED' && !isLast) return tryLater();
      await waiting.remove((other) =>
        isLast ? other.meta.userId === meta.userId : other.key === key,
      );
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
    // An earlier write may yet time out: sent again, it would undo one that had overtaken it.
    if (write) await lastWrites.get(write.url);
    isInTheWay ||= write !== undefined;
    await sendAll();
    isInTheWay = false;
    const left = await waiting.getAll();
    if (write && left.some(({ meta }) => meta.userId === write.userId)) {
      throw new Error('Earlier writes still wait for the service.');
    }
    const answer = await send();
    isWorking = true;
    return answer;
  };

  return (next) => (action) => {
    const { type, payload, meta } = action as Operation;
    if (typeof payload === 'function' && ON_RECORDS.test(type)) {
      const write = type in METHODS ? meta : undefined;
      const send = () => sendBehind(payload as () => Promise<unknown>, write);
      const result = next({ type, payload: send, meta });
      const ended = Promise.allSettled([result]).then(() => undefined);
      if (write) lastWrites.set(write.url, ended);
      return result;
    }
    if (type.endsWith('_REJECTED') && meta && isPostponed(meta, payload)) {
      void waiting.add({ type: type.replace('_REJECTED', '') as WaitingWrite['type'], meta });
      tryLater();
    }
    return next(action);
  };
};
