import type { Middleware, UnknownAction } from 'redux';
import type { WriteMeta } from '../slices/dataState';
import type { RootState } from '../state';
import { hasFailed, isAccountGone, isPostponed, isRefused } from '../protocol/failures';
import { runAlone } from '../protocol/otherTabs';
import { request } from '../protocol/request';
import { getUserId, unsafeGetToken } from '../protocol/tokens';
import { openWaitingWrites, type WaitingWrite } from './waitingWrites';

/** Every request tries the writes that wait. Without one, they are tried after so long. */
const PAUSE = 10_000;

/** So many others prove that a write at which the service fails is alone at fault: one may be luck. */
const PROOF = 5;

const METHODS = { UPDATE_OBJECT: 'put', DELETE_OBJECT: 'delete' } as const;

/** The operations that ask the database service, and so must see the writes before them. */
const ON_RECORDS = /^(FETCH|CREATE|UPDATE|DELETE)_/;

interface Operation extends UnknownAction {
  payload?: unknown;
  meta?: WriteMeta;
}

const isMine = ({ meta }: WaitingWrite) =>
  meta.userId === getUserId(unsafeGetToken(meta.datasourceId));

/** Whether an earlier write would undo another one if it came later. */
function wouldUndo(earlier: WriteMeta, { url, object }: WriteMeta): boolean {
  if (earlier.url !== url) return false;
  return !earlier.object || !object || Object.keys(earlier.object).some((id) => id in object);
}

/**
 * The offline queue: keeps the updates and deletes that found no service, on the device, and sends them
 * in their order when it answers again. Later requests wait their turn. One that the service refuses is
 * dropped, and ends like any refused write. One at which it fails holds up only what it would undo, and
 * is dropped if the service goes on failing at it while it carries out others: it alone is at fault.
 */
export const writeQueue: Middleware<object, RootState> = ({ dispatch }) => {
  const waiting = openWaitingWrites(({ type, meta }) => {
    dispatch({ type: `${type}_FULFILLED`, payload: {}, meta });
  });
  let timer: ReturnType<typeof setTimeout> | undefined;
  let sending: Promise<void> | undefined;
  /**
   * The first of the waiting writes at which the service fails, and how many others it has carried out
   * since. Only what can't wait counts: one tap may update several records.
   */
  let failing = { key: '', others: 0 };
  /** Whether the last try has found the service away, or too busy. */
  let isAway = false;
  /** By a record's address, the end of the last write to it, while that is on its way. */
  const lastWrites = new Map<string, Promise<unknown>>();

  function tryLater() {
    clearTimeout(timer);
    timer = setTimeout(() => void sendAll(), PAUSE);
  }

  /** Tells how a write has ended, or that it goes on waiting: its session may have ended. */
  async function sendWrite({ key, type, meta }: WaitingWrite): Promise<Operation> {
    try {
      const payload = await request(meta.datasourceId, meta.url, METHODS[type], meta.object);
      return { type: `${type}_FULFILLED`, payload, meta };
    } catch (payload) {
      const isAtFault = hasFailed(payload) && failing.key === key && failing.others >= PROOF;
      const isOver = isRefused(payload) || isAtFault;
      return { type: isOver ? `${type}_REJECTED` : 'POSTPONED', payload, meta };
    }
  }

  /** The next write to send, but for those to `stuck` records. */
  const findMine = async (stuck?: Set<string>) =>
    (await waiting.getAll()).find((write) => isMine(write) && !stuck?.has(write.meta.url));

  /** Nobody can send what an account has left that is deleted. */
  const dropAllOf = (userId: unknown) => waiting.remove(({ meta }) => meta.userId === userId);

  async function sendInOrder() {
    await waiting.reload();
    isAway = false;
    const stuck = new Set<string>();
    for (let write = await findMine(stuck); write; write = await findMine(stuck)) {
      const outcome = await sendWrite(write);
      dispatch(outcome);
      const { key, meta } = write;
      if (isAccountGone(outcome.payload)) await dropAllOf(meta.userId);
      else if (outcome.type !== 'POSTPONED') await waiting.remove((other) => other.key === key);
      else {
        tryLater();
        isAway = !hasFailed(outcome.payload);
        if (isAway) return;
        if (stuck.size === 0 && failing.key !== key) failing = { key, others: 0 };
        stuck.add(meta.url);
      }
    }
  }

  const sendAll = () => {
    sending ??= findMine()
      .then((write) => write && runAlone('SENDING_WRITES', sendInOrder))
      .finally(() => (sending = undefined));
    return sending;
  };

  /**
   * The end of an account waits for nothing. What only the service can judge, such as an order, is not
   * shown ahead, and passes all at which it fails.
   */
  async function mustWait(write: WriteMeta): Promise<boolean> {
    if (write.endsAccount) return false;
    const isShown = write.shown !== undefined;
    const earlier = (await waiting.getAll()).filter(({ meta }) => meta.userId === write.userId);
    return earlier.some(({ meta }) => isAway || (isShown && wouldUndo(meta, write)));
  }

  /** Tries the waiting writes first. What could not be mixed up with them goes out in any case. */
  const sendBehind = async (send: () => Promise<unknown>, isRead: boolean, write?: WriteMeta) => {
    // An earlier write may yet time out: sent again, it would undo one that had overtaken it.
    if (write) await lastWrites.get(write.url);
    await sendAll();
    if (write && (await mustWait(write))) {
      throw new Error('Earlier writes still wait for the service.');
    }
    const before = failing;
    const answer = await send();
    if (!isRead && !write?.isRepeatable) before.others += 1;
    if (write?.endsAccount) await dropAllOf(write.userId);
    return answer;
  };

  return (next) => (action) => {
    const { type, payload, meta } = action as Operation;
    if (typeof payload === 'function' && ON_RECORDS.test(type)) {
      const write = type in METHODS ? meta : undefined;
      const isRead = type.startsWith('FETCH_');
      const send = () => sendBehind(payload as () => Promise<unknown>, isRead, write);
      const result = next({ type, payload: send, meta });
      if (write) {
        const ended = Promise.allSettled([result]).then(() => {
          if (lastWrites.get(write.url) === ended) lastWrites.delete(write.url);
        });
        lastWrites.set(write.url, ended);
      }
      return result;
    }
    if (type.endsWith('_REJECTED') && meta && isPostponed(meta, payload)) {
      void waiting.add({ type: type.replace('_REJECTED', '') as WaitingWrite['type'], meta });
      tryLater();
    }
    return next(action);
  };
};
