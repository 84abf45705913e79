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

/**
 * The offline queue: keeps the updates and deletes that found no service, on the device, and sends them
 * in their order when it answers again. Later requests wait their turn. One that the service refuses is
 * dropped, and ends like any refused write; so does one at which it goes on failing while it carries out
 * others: then that one alone is at fault.
 */
export const writeQueue: Middleware<object, RootState> = ({ dispatch }) => {
  const waiting = openWaitingWrites(({ type, meta }) => {
    dispatch({ type: `${type}_FULFILLED`, payload: {}, meta });
  });
  let timer: ReturnType<typeof setTimeout> | undefined;
  let sending: Promise<void> | undefined;
  /** The waiting write at which the service fails, and how many others it has carried out since. */
  let failing = { key: '', others: 0 };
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
      const { status = 0 } = getFailureAnswer(payload) ?? {};
      const hasFailed = status >= 500;
      if (hasFailed && failing.key !== key) failing = { key, others: 0 };
      const isOver = isRefused(payload) || (hasFailed && failing.others >= PROOF);
      return { type: isOver ? `${type}_REJECTED` : 'POSTPONED', payload, meta };
    }
  }

  const findMine = async () => (await waiting.getAll()).find(isMine);

  /** Nobody can send what an account has left that is deleted. */
  const dropAllOf = (userId: unknown) => waiting.remove(({ meta }) => meta.userId === userId);

  async function sendInOrder() {
    await waiting.reload();
    for (let write = await findMine(); write; write = await findMine()) {
      const outcome = await sendWrite(write);
      dispatch(outcome);
      const { key, meta } = write;
      if (isAccountGone(outcome.payload)) await dropAllOf(meta.userId);
      else if (outcome.type === 'POSTPONED') return tryLater();
      else await waiting.remove((other) => other.key === key);
    }
  }

  const sendAll = () => {
    sending ??= findMine()
      .then((write) => write && runAlone('SENDING_WRITES', sendInOrder))
      .finally(() => (sending = undefined));
    return sending;
  };

  /**
   * Whether a write waits for earlier ones. What can't do so itself, such as an order, passes one at
   * which the service fails, unless another one to its record would later undo what it shows.
   */
  async function mustWait({ userId, url, shown, isRepeatable, endsAccount }: WriteMeta) {
    const earlier = (await waiting.getAll()).filter(({ meta }) => meta.userId === userId);
    const [first] = earlier;
    if (!first || endsAccount) return false;
    const isUndone = shown !== undefined && earlier.some(({ meta }) => meta.url === url);
    return isRepeatable || isUndone || first.key !== failing.key;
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
    if (!isRead) before.others += 1;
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
