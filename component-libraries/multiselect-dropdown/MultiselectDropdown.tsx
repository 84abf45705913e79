/*
 * Shows a summary of the chosen items in a field that opens and closes a searchable list of
 * checkboxes. The state is the open flag, the query and the set of chosen ids; summary, ticks and
 * "select all" are worked out from that set on each render, so they cannot drift apart. All of it
 * lives above the part that closing removes, so query and choice are still there when the list is
 * opened again.
 */
import { useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import type { ListItem } from '../props';
import type { RecordId } from '../../lib/types';
import { filterItems } from '../shared/filterItems';
import { MaterialIcon } from '../shared/MaterialIcon';
import { Touchable } from '../shared/Touchable';

interface Option extends ListItem {
  itemLabel?: string;
}

interface MultiselectProps {
  itemList?: Option[];
  stringOverrides?: {
    search?: string;
    selectAll?: string;
    selectSomeItems?: string;
    allItemsAreSelected?: string;
  };
}

/** A field that opens a list from which several items can be chosen. */
export function MultiselectDropdown({ itemList = [], stringOverrides = {} }: MultiselectProps) {
  const [open, setOpen] = useState(false);
  const [query, setQuery] = useState('');
  // Holds ids, not items, so a choice lasts when itemList arrives with new objects for the same
  // records. The read-only type keeps code from changing the set in place.
  const [chosen, setChosen] = useState<ReadonlySet<RecordId>>(new Set());
  // The length test is needed because every() is true for an empty array, and an empty list would
  // then claim that all its items are selected.
  const isAll = itemList.length > 0 && itemList.every(({ id }) => chosen.has(id));
  // Follows the order of itemList, not the order of tapping, and passes over chosen ids that are
  // no longer in the list.
  const names = itemList.filter(({ id }) => chosen.has(id)).map(({ itemLabel }) => itemLabel);
  const { search = 'Search', selectAll = 'Select all' } = stringOverrides;
  // With items A, B and C, choosing C and then A gives "A, C"; choosing B as well gives the text
  // for all. With nothing chosen the join is an empty string, and || moves on to the hint.
  const summary = isAll
    ? (stringOverrides.allItemsAreSelected ?? 'All items are selected')
    : names.join(', ') || (stringOverrides.selectSomeItems ?? 'Select some items...');

  // Starts from the last set rather than the rendered one, so that two quick taps both count. It
  // builds a new set each time, because React skips the update when it gets the same object back.
  const flip = async (id: RecordId) =>
    setChosen((last) =>
      last.has(id) ? new Set([...last].filter((x) => x !== id)) : new Set([...last, id]),
    );
  // The query narrows only the choices that are drawn. "Select all" works on the whole itemList
  // and is hidden during a search, so it cannot tick items that are out of sight.
  const found = filterItems(itemList, query, ({ itemLabel }) => itemLabel);
  return (
    <View style={styles.box}>
      <Touchable
        action={async () => setOpen(!open)}
        label={summary}
        expanded={open}
        style={styles.row}
      >
        <Text numberOfLines={1} style={[styles.text, !names.length && styles.hint]}>
          {summary}
        </Text>
        <MaterialIcon name={open ? 'expand-less' : 'expand-more'} size={24} color="#757575" />
      </Touchable>
      {open && (
        <View>
          <TextInput
            role="searchbox"
            aria-label={search}
            placeholder={search}
            placeholderTextColor="#757575"
            value={query}
            onChangeText={setQuery}
            style={[styles.row, styles.search]}
          />
          {!query && (
            <Choice
              label={selectAll}
              checked={isAll}
              onPress={async () => setChosen(new Set(isAll ? [] : itemList.map(({ id }) => id)))}
            />
          )}
          {found.map(({ id, itemLabel = '' }) => (
            <Choice key={id} label={itemLabel} checked={chosen.has(id)} onPress={() => flip(id)} />
          ))}
        </View>
      )}
    </View>
  );
}

interface ChoiceProps {
  label: string;
  checked: boolean;
  onPress: () => Promise<void>;
}

/**
 * Keeps no state of its own: a tap only calls onPress, and the tick changes once the new set comes
 * back down through checked.
 */
function Choice({ label, checked, onPress }: ChoiceProps) {
  return (
    <Touchable role="checkbox" action={onPress} label={label} checked={checked} style={styles.row}>
      <MaterialIcon
        name={checked ? 'check-box' : 'check-box-outline-blank'}
        size={24}
        color={checked ? '#212121' : '#757575'}
      />
      <Text numberOfLines={1} style={styles.text}>
        {label}
      </Text>
    </Touchable>
  );
}

/**
 * The field, the search input and the choices share the row style, so a change to its height of 48
 * reaches all of them.
 */
const styles = StyleSheet.create({
  box: { borderWidth: 1, borderColor: '#bdbdbd', borderRadius: 6, backgroundColor: '#fff' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 48, paddingHorizontal: 12 },
  text: { flex: 1, fontSize: 16, color: '#424242' },
  hint: { color: '#757575' },
  search: { fontSize: 16, color: '#424242', borderTopWidth: 1, borderColor: '#e0e0e0' },
});
