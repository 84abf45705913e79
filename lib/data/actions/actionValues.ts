import type { ActionValue } from '../dependencies/getSingleActionDependencies';

/** Values of an action, some of them in groups such as its fields. */
interface Entries {
  [name: string]: ActionValue | Entries | undefined;
}

const isActionValue = (entry: ActionValue | Entries): entry is ActionValue => 'value' in entry;

/** The values without what the runner knows of them. */
export const getPlainValues = (entries: Entries = {}): Record<string, unknown> =>
  Object.fromEntries(
    Object.entries(entries).map(([name, entry = {}]) => [
      name,
      isActionValue(entry) ? entry.value : getPlainValues(entry),
    ]),
  );

/** The inputs that the values were read from. */
export const getInputKeys = (entries: Entries): string[] =>
  Object.values(entries).flatMap((entry = {}) =>
    isActionValue(entry) ? (entry.inputKey ?? []) : getInputKeys(entry),
  );
