/** A record that a run has asked the service for, while that run has not ended well. */
export interface BegunCreation {
  /** Tells the service which record is meant: it makes one for each key, however often it is asked. */
  key: string;
  /** The input that its text stands in. Once that is empty, the next record is another one. */
  inputKey?: string;
  /** The session or the app has ended since, and the user has yet to find the text again. */
  isWaiting?: true;
}

/** Records on their way, by what they are. */
export type Creations = Readonly<Record<string, BegunCreation>>;

export const keepCreations = (
  creations: Creations = {},
  isKept: (creation: BegunCreation) => unknown,
): Creations =>
  Object.fromEntries(Object.entries(creations).filter(([, creation]) => isKept(creation)));

export const beginCreation = (name: string, creation: BegunCreation) => ({
  type: 'creations/begin' as const,
  name,
  creation,
});

/** The run of these creations has ended well, or the service has turned them down. */
export const endCreations = (names: readonly string[]) => ({
  type: 'creations/end' as const,
  names,
});

/** The user has gone to another screen: what they tap there, or when they are back, is new. */
export const leaveCreations = () => ({ type: 'creations/leave' as const });

export type CreationsOperation = ReturnType<
  typeof beginCreation | typeof endCreations | typeof leaveCreations
>;
