import { getFailureAnswer } from './failures';
import { request, type Answer } from './request';

/** The keys of creations that have not been answered. */
const keys = new Map<string, string>();

/**
 * Has a record created, under a key. A creation without an answer may have been carried out all the
 * same: when the user tries one of the same identity again, the same key tells the service which one is meant.
 */
export async function postOnce<T>(
  datasourceId: string,
  url: string,
  object: object,
  identity: object,
): Promise<Answer<T>> {
  const creation = JSON.stringify([url, identity]);
  const key = keys.get(creation) ?? `${Date.now()}-${Math.random()}`;
  keys.set(creation, key);
  try {
    const answer = await request<T>(datasourceId, url, 'post', object, { 'Idempotency-Key': key });
    keys.delete(creation);
    return answer;
  } catch (failure) {
    if (getFailureAnswer(failure)) keys.delete(creation);
    throw failure;
  }
}
