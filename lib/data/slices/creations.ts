/** A record that a run has asked the service for, while that run has not ended well. */
export interface BegunCreation {
  /** What is written. Anything else is another record. */
  content: string;
  /** Tells the service which record is meant: it makes one for each key, however often it is asked. */
  key: string;
  /** The input that its text stands in. Once that is empty, the next record is another one. */
  inputKey?: string;
  /** The session or the app has ended since, and the user has yet to find the text again. */
  isWaiting?: true;
}

/** The latest of them for each place where something is created. */
export type Creations = Readonly<Record<string, BegunCreation>>;

export const beginCreation = (place: string, creation: BegunCreation) => ({
  type: 'creations/begin' as const,
  place,
  creation,
});

/** The run of these creations has ended well, or the service has turned them down. */
export const endCreations = (places: readonly string[]) => ({
  type: 'creations/end' as const,
  places,
});

/** The user has gone to another screen: what they tap there, or when they are back, is new. */
export const leaveCreations = () => ({ type: 'creations/leave' as const });

export type CreationsOperation = ReturnType<
  typeof beginCreation | typeof endCreations | typeof leaveCreations
>;
