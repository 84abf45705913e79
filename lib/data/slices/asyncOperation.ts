import type { ThunkAction } from 'redux-thunk';

/**
 * An operation that gets the store's dispatch and a getter of its state, of which it names what it
 * reads.
 */
export type Deferred<R, S = unknown> = ThunkAction<R, S, undefined, { type: string }>;

/**
 * An operation for a result that takes time. The slices see its type with "_PENDING", then with
 * "_FULFILLED" or "_REJECTED" behind it; who awaits the dispatch gets the result as `value`, or the
 * failure.
 */
export function asyncOperation<V>(
  type: string,
  payload: () => Promise<V>,
  meta?: object,
): Deferred<Promise<{ value: V }>> {
  return (dispatch) => dispatch({ type, payload, meta }) as unknown as Promise<{ value: V }>;
}
