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

type Values = Readonly<Record<string, unknown>>;

const select = (creations: Creations, isKept: (creation: BegunCreation) => boolean): Creations =>
  Object.fromEntries(Object.entries(creations).filter(([, creation]) => isKept(creation)));

const isEmptied = ({ inputKey }: BegunCreation, values: Values): boolean =>
  inputKey !== undefined && !values[inputKey];

/** Without those whose text is gone. */
export const forgetEmptied = (creations: Creations = {}, values: Values): Creations =>
  select(creations, (creation) => !isEmptied(creation, values));

/** What outlives the session and the app: the texts that still stand there. */
export const keepTyped = (creations: Creations = {}, values: Values): Creations => {
  const typed = select(forgetEmptied(creations, values), ({ inputKey }) => inputKey !== undefined);
  const entries = Object.entries(typed);
  return Object.fromEntries(entries.map(([name, one]) => [name, { ...one, isWaiting: true }]));
};

/** What is left when the user goes to another screen, or another tab. */
export const leavePlace = (creations: Creations = {}): Creations =>
  select(creations, ({ isWaiting }) => isWaiting === true);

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
