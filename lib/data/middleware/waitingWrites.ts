import AsyncStorage from '@react-native-async-storage/async-storage';
import { createKey } from '../protocol/createKey';
import { runAlone, watchTabs } from '../protocol/otherTabs';
import type { WriteMeta } from '../slices/dataState';

const STORAGE_KEY = 'OFFLINE_WRITES';

export interface WaitingWrite {
  /** Tells it from all others, also from those of other tabs. */
  key: string;
  type: 'UPDATE_OBJECT' | 'DELETE_OBJECT';
  meta: WriteMeta;
}

type Edit = (held: WaitingWrite[]) => WaitingWrite[];

const readStored = async () =>
  JSON.parse((await AsyncStorage.getItem(STORAGE_KEY)) ?? '[]') as WaitingWrite[];

/**
 * The writes that wait on the device. All tabs of a browser add to them and send them: `onEnded` hears
 * of those that another one has sent.
 */
export function openWaitingWrites(onEnded: (write: WaitingWrite) => void) {
  let writes: WaitingWrite[] = [];
  /** What the device held last, and the changes that it had no room for: the next one saves them too. */
  let stored: WaitingWrite[] = [];
  let unsaved: Edit[] = [];

  /** Takes over what other tabs have done, and then makes a change. */
  async function update(edit?: Edit) {
    stored = await readStored().catch(() => stored);
    const held = unsaved.reduce((list, change) => change(list), stored);
    const next = edit ? edit(held) : held;
    if (edit) {
      unsaved.push(edit);
      await AsyncStorage.setItem(STORAGE_KEY, JSON.stringify(next)).then(
        () => ([stored, unsaved] = [next, []]),
        () => undefined,
      );
    }
    const find = (list: WaitingWrite[], { key }: WaitingWrite) =>
      list.find((write) => write.key === key);
    const ended = writes.filter((write) => !find(held, write));
    // The store knows its own writes by identity.
    writes = next.map((write) => find(writes, write) ?? write);
    ended.forEach(onEnded);
  }

  let last = update();
  const inTurn = (step: () => Promise<void>) => (last = last.then(step));
  const reload = () => inTurn(() => update());
  const change = (edit: Edit) => inTurn(() => runAlone(STORAGE_KEY, () => update(edit)));
  watchTabs((key) => {
    if (!key || key === STORAGE_KEY) void reload();
  });

  return {
    /** As they are after all changes so far. */
    getAll: () => last.then(() => writes),
    reload,
    add: (write: Omit<WaitingWrite, 'key'>) => {
      const added = { key: createKey(), ...write };
      return change((held) => [...held, added]);
    },
    remove: (hasEnded: (write: WaitingWrite) => boolean) =>
      change((held) => held.filter((write) => !hasEnded(write))),
  };
}
