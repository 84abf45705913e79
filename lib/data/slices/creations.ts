import { createUpdater } from './createUpdater';
import { LOGOUT, type UserId } from './auth';

/**
 * The records that runs have asked the service for, and that may be there, though nobody has heard of
 * them. Each has a key, under which the service makes one record, however often it is asked
 * (idempotency). So whoever tries the same again gets that record, whatever they have looked at or
 * changed in between, and also after a restart or another log-in.
 *
 * A key is forgotten when the user makes or deletes something, or empties its text: then the next record
 * is another one, though it may say the same.
 */
export type Creations = Readonly<Record<string, BegunCreation>>;

export interface BegunCreation {
  key: string;
  /** The input that its text stands in. */
  inputKey?: string;
}

/** `what` tells where something is created, and what is written. */
export const beginCreation = (what: string, creation: BegunCreation) => ({
  type: 'creations/begin' as const,
  what,
  creation,
});

/** The service has turned a record down: it is not there. */
export const dropCreation = (what: string) => ({ type: 'creations/drop' as const, what });

/** The user has made or deleted something. */
export const endCreations = () => ({ type: 'creations/end' as const });

type CreationsOperation =
  | ReturnType<typeof beginCreation | typeof dropCreation | typeof endCreations>
  | { type: 'formInputs/change'; values: Record<string, unknown> }
  | { type: typeof LOGOUT; expiredUser?: UserId };

const none: Creations = {};

function leaveOut(
  creations: Creations,
  isOver: (creation: BegunCreation, what: string) => boolean,
): Creations {
  const begun = Object.entries(creations);
  const left = begun.filter(([what, creation]) => !isOver(creation, what));
  return left.length === begun.length ? creations : Object.fromEntries(left);
}

export const creationsReducer = createUpdater<Creations, CreationsOperation>(none, {
  'creations/begin': (creations, { what, creation }) => ({ ...creations, [what]: creation }),
  'creations/drop': (creations, { what }) => leaveOut(creations, (_, other) => other === what),
  'creations/end': () => none,
  'formInputs/change': (creations, { values }) =>
    leaveOut(creations, ({ inputKey = '' }) => inputKey in values && !values[inputKey]),
  [LOGOUT]: (creations, { expiredUser }) => (expiredUser === undefined ? none : creations),
});
