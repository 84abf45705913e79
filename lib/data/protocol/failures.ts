export const LOG_IN_FIRST = 'Log in or create an account to take part';

/** What the user is told when nothing better is known. */
export const FAILURE_TEXT = 'Action Cannot Be Completed';

interface Answer {
  status: number;
  data?: unknown;
  headers?: { 'content-type'?: unknown };
}

interface Failure {
  response?: Answer;
  config?: { headers?: { Authorization?: unknown } };
}

const getResponse = (failure: unknown) => (failure as Failure | undefined)?.response;

/** The answer that a failed request got, if any: without one the service was not reached. */
export function getFailureAnswer(failure: unknown): Answer | undefined {
  const answer = getResponse(failure);
  // Of a request that comes too slowly the service sees only a part. A gateway answers in place of a
  // service that it cannot reach.
  return answer && ![408, 502, 503, 504].includes(answer.status) ? answer : undefined;
}

/** Whether the account has been deleted in whose name a request was sent. */
export const isAccountGone = (failure: unknown): boolean => getResponse(failure)?.status === 410;

/** The session that a request was sent with, as its header, when the service no longer accepts it. */
export const getEndedSession = (failure: unknown): unknown =>
  getResponse(failure)?.status === 401 || isAccountGone(failure)
    ? (failure as Failure).config?.headers?.Authorization
    : undefined;

/**
 * Whether the service has turned a request down. Any other failure is worth another try: that a session
 * has ended, or that the service is busy, says nothing about what was asked for.
 */
export function isRefused(failure: unknown): boolean {
  const { status = 500 } = getFailureAnswer(failure) ?? {};
  return status < 500 && status !== 429 && !getEndedSession(failure);
}

/** Whether the service has answered that something is wrong with it. */
export const hasFailed = (failure: unknown): boolean =>
  (getFailureAnswer(failure)?.status ?? 0) >= 500;

/** Whether the service has no such record, or no longer. */
export const isGone = (failure: unknown): boolean => getFailureAnswer(failure)?.status === 404;

/** Whether a write found no service and is sent again later. */
export const isPostponed = (
  write: { isRepeatable?: boolean } | undefined,
  failure: unknown,
): boolean => Boolean(write?.isRepeatable) && !getFailureAnswer(failure);

/**
 * What the service says about a request that it refused: the body of its answer, or the first text
 * in it. Empty when it says nothing, or did not answer. Also one that is too busy says so itself.
 */
export function getErrorMessage(failure: unknown): string {
  const response = getResponse(failure);
  const isOwn = String(response?.headers?.['content-type']).includes('json');
  const data = (isOwn ? response : getFailureAnswer(failure))?.data;
  if (typeof data === 'string') return data;
  return Object.values(data ?? {}).find((value) => typeof value === 'string') ?? '';
}

/** A failure in words that may stand in a log: never the request, which can hold a password. */
export function describeFailure(failure: unknown): string {
  return failure instanceof Error ? failure.message : String(failure);
}
