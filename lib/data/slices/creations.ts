/**
 * A record that a run has had created, or has tried to, and whose run has not ended well. It is kept
 * with what the user has entered, so that the same tap goes on with the same record.
 */
export interface BegunCreation {
  /** Tells the service which record is meant. */
  key: string;
  /** What was sent at first, without passwords and what the clock or chance has given. */
  fields: Readonly<Record<string, unknown>>;
  /** The inputs that the record was made from. */
  inputKeys: readonly string[];
}

/** What the user has entered, and what has been begun with it. */
export interface Entered {
  /** Values by form input key. */
  values: Readonly<Record<string, unknown>>;
  /** By the actions that create them, and the records that these stand with. */
  creations?: Readonly<Record<string, BegunCreation>>;
}

const isBlank = (value: unknown) => value === undefined || value === null || value === '';

/** Once nothing is left of what a record was made from, the next one is another. */
export function forgetEmptied<S extends Entered>(state: S): S {
  const begun = Object.entries(state.creations ?? {});
  const meant = begun.filter(
    ([, { inputKeys }]) =>
      !inputKeys.length || inputKeys.some((key) => !isBlank(state.values[key])),
  );
  return meant.length === begun.length ? state : { ...state, creations: Object.fromEntries(meant) };
}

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

export type CreationsOperation = ReturnType<typeof beginCreation | typeof endCreations>;
