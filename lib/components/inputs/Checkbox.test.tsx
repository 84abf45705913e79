/*
 * Presses a drawn checkbox and reads the store after each press, to show that it toggles the value
 * of its own row.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { changeValue, getValue } from '../../data/slices/formInputs';
import { createSituation } from '../../data/testing/evaluation';
import { drawObject } from '../testing/drawObject';

// The real icon redraws when its font has come, at any time.
jest.mock('@expo/vector-icons/MaterialIcons', () => 'Icon');

test('a tap turns the box of its row on and off; any true value counts as on', () => {
  const { store } = createSituation();
  const attributes = { x: 0, y: 0, width: 24, height: 24 };
  // The row's id 4 becomes part of the key, so the value of `box` is found under `4.box`.
  drawObject({ id: 'box', type: 'checkbox', attributes }, store, { getBindingsList: () => [4] });
  const tap = () => {
    fireEvent.press(screen.getByRole('checkbox'));
    return getValue(store.getState(), '4.box');
  };
  expect([tap(), tap()]).toEqual([true, false]);
  // The number 1 is truthy, so the box shows as checked and the next tap stores false.
  act(() => void store.dispatch(changeValue('4.box', 1)));
  expect(screen.getByRole('checkbox')).toBeChecked();
  expect(tap()).toBe(false);
});
