/*
 * Checks that chips with nothing to show are left out: an empty title alone draws no row at all,
 * and a chip without content does not keep its neighbour from showing.
 */
import { render, screen } from '@testing-library/react-native';
import { ChipList } from './ChipList';

test('a row of chips that show nothing is not there, for the Tab key neither', () => {
  const { rerender } = render(<ChipList imageList={[{ id: 1, text: { title: '' } }]} />);
  expect(screen.toJSON()).toBeNull();
  rerender(<ChipList imageList={[{ id: 1 }, { id: 2, text: { title: 'Summer' } }]} />);
  expect(screen.getByText('Summer')).toBeOnTheScreen();
});
