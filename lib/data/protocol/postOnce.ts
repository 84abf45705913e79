import { getFailureAnswer } from './failures';
import type { Answer, Send } from './request';

/** Who sends the same again after so long has seen what became of it, and means a new record. */
const SECOND_TRY_TIME = 600_000;

/** The creations that have not been answered: their keys, and when they were last tried. */
const tries = new Map<string, { key: string; time: number }>();

/**
 * Has a record created, under a key. A creation without an answer may have been carried out all the
 * same: when the user tries one of the same identity again, the same key tells the service which one is meant.
 */
export async function postOnce<T>(
  send: Send,
  url: string,
  object: object,
  identity: object,
): Promise<Answer<T>> {
  const creation = JSON.stringify([url, identity]);
  const time = Date.now();
  const last = tries.get(creation);
  const key = last && time - last.time < SECOND_TRY_TIME ? last.key : `${time}-${Math.random()}`;
  tries.set(creation, { key, time });
  try {
    const answer = await send<T>(url, 'post', object, { 'Idempotency-Key': key });
    tries.delete(creation);
    return answer;
  } catch (failure) {
    if (getFailureAnswer(failure)) tries.delete(creation);
    throw failure;
  }
}
