/*
 * Runs the date picker against mocked Android dialogs: a press opens the first, the test answers
 * each in turn, and the store must then hold the date in the form that fits the style.
 */
import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { getValue } from '../../data/slices/formInputs';
import { createSituation } from '../../data/testing/evaluation';
import { objectTypes } from '../../platformConstants';
import type { DatePickerAttributes, DatePickerObject } from '../../types';
import { drawObject } from '../testing/drawObject';

// The real icon redraws when its font has come, at any time.
jest.mock('@expo/vector-icons/MaterialIcons', () => 'Icon');

/**
 * `jest.mocked` does nothing at run time; it only gives `open` the type of a mock.
 */
const open = jest.mocked(DateTimePickerAndroid.open);

const createPicker = (datePickerStyle: DatePickerAttributes['datePickerStyle']) =>
  ({
    id: 'date',
    type: objectTypes.DATE_PICKER,
    attributes: { x: 0, y: 0, width: 200, height: 44, placeholder: 'When', datePickerStyle },
  }) satisfies DatePickerObject;

/**
 * Answers the dialog opened last, so once the day is given, the next call reaches the time dialog.
 */
const answerDialog = (date: Date) =>
  act(() => open.mock.lastCall?.[0].onValueChange?.({} as never, date));

// Months count from 0, so 7 is August. The moment is stored in UTC, so its expected text depends
// on the time zone of the machine and has to be computed.
test.each([
  ['dateOnly', ['date'], '2026-08-01'],
  ['date', ['date', 'time'], new Date(2026, 7, 1, 10, 30).toISOString()],
] as const)('a %s asks with the dialogs %j', (style, dialogs, stored) => {
  // The cases share one mock, and calls left from the first would be counted in the second.
  open.mockClear();
  const { store } = createSituation();
  drawObject(createPicker(style), store);
  fireEvent.press(screen.getByRole('button'));
  dialogs.forEach(() => answerDialog(new Date(2026, 7, 1, 10, 30)));

  expect(open.mock.calls.map(([{ mode }]) => mode)).toEqual(dialogs);
  expect(getValue(store.getState(), 'date')).toBe(stored);
  expect(screen.getByText(/2026/)).toBeVisible();
});
