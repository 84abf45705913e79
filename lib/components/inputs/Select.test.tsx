/*
 * Tests the select field with records from a table: which labels it offers, which one shows as
 * picked, and what the store then holds. The helpers work on the native picker's props, where an
 * entry is known by its position, while the store knows a record by its id.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { changeValue, getValue } from '../../data/slices/formInputs';
import { bind, createSituation, table } from '../../data/testing/evaluation';
import { objectTypes } from '../../platformConstants';
import type { SelectAttributes, SelectObject } from '../../types';
import { drawObject } from '../testing/drawObject';

const createSelect = (attributes: Partial<SelectAttributes> = {}): SelectObject => ({
  id: 'select',
  type: objectTypes.SELECT,
  attributes: {
    ...{ x: 0, y: 0, width: 200, height: 40 },
    accessibilityLabel: 'Color',
    select: bind('colors', table('products'), { options: { labelField: 'name' } }),
    ...attributes,
  },
});

/**
 * The last two test the labels: a name of null falls back to the id, 8, while 0 is a name like any
 * other and is offered as 0.
 */
const colors = [
  { id: 3, name: 'Red' },
  { id: 5, name: 'Blue' },
  { id: 8, name: null },
  { id: 9, name: 0 },
];

function drawSelect(attributes?: Partial<SelectAttributes>) {
  const { store, receive } = createSituation();
  receive('products', colors, 'colors');
  drawObject(createSelect(attributes), store);
  return { store, getPicked: () => getValue(store.getState(), 'select') };
}

const getPicker = () => screen.getByLabelText('Color');
const getLabels = () => getPicker().props.items.map(({ label }: { label: string }) => label);
/**
 * `selected` is a position among the items, not the id of a record.
 */
const getShown = () => getLabels()[getPicker().props.selected];
const pick = (position: number) => fireEvent(getPicker(), 'select', { nativeEvent: { position } });

test('offers the records, and stores the id of the one picked, or null for none', () => {
  const { getPicked } = drawSelect({ placeholder: 'Select...' });
  expect(getLabels()).toEqual(['Select...', 'Red', 'Blue', '8', '0']);
  expect(getShown()).toBe('Select...');
  // The placeholder has position 0, so 2 is the second record: Blue, with the id 5.
  pick(2);
  expect(getPicked()).toBe(5);
  expect(getShown()).toBe('Blue');
  pick(0);
  expect(getPicked()).toBeNull();
});

test('shows no record as picked that is not', () => {
  const { store, getPicked } = drawSelect();
  // Without a placeholder, an entry with an empty label shows while nothing is picked. It goes
  // once a record is, as the labels below tell.
  expect(getShown()).toBe('');
  act(() => void store.dispatch(changeValue('select', 5)));
  expect(getLabels()).toEqual(['Red', 'Blue', '8', '0']);
  // No record has the id 7, so the empty entry shows again and the value reads as null.
  act(() => void store.dispatch(changeValue('select', 7)));
  expect(getShown()).toBe('');
  expect(getPicked()).toBeNull();
});

test('starts with the default record, which bindings then read', () => {
  const defaultValue = bind('default', 3);
  const { getPicked } = drawSelect({ defaultValue });
  expect(getShown()).toBe('Red');
  // The default is more than a label on the screen: the form value is 3 before anyone picks.
  expect(getPicked()).toBe(3);
});
