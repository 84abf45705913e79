/** Why a request fails: a text for the user, or texts by field id. */
type Reason = string | Record<string, string>;

const statuses = {
  invalid: 400,
  'signed out': 401,
  forbidden: 403,
  gone: 404,
  'no account': 410,
  'without length': 411,
  'too large': 413,
  'too often': 429,
  busy: 503,
} as const;

/** A request that is refused. It has changed nothing. */
export class Refusal extends Error {
  readonly status: (typeof statuses)[keyof typeof statuses];

  constructor(
    kind: keyof typeof statuses,
    readonly reason: Reason,
  ) {
    super(typeof reason === 'string' ? reason : JSON.stringify(reason));
    this.status = statuses[kind];
  }
}

export const tooMuch = () => new Refusal('invalid', 'That is too much at once');

export const noRoom = () =>
  new Refusal('busy', 'Nothing can be saved right now. Please try again later.');
