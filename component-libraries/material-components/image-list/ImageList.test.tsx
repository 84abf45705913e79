/*
 * Checks the image list from the outside, by what is shown and what can be pressed: texts and taps
 * of a tile, the search, the loading and the empty state, the layout in two columns and the
 * drawing of only part of a long list. Most tests share the records made by createItem; the layout
 * test takes only their ids and measures the drawn tree with helpers of its own.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import type { Drawn } from '../../../e2e/testing/layout/hosts';
import { loadLayout } from '../../../e2e/testing/layout/layOut';
import { ImageList } from './ImageList';
import type { ImageListItem } from './Cell';

/**
 * Two of the three names contain "dress", one of them with a capital letter, which the search test
 * relies on.
 */
const names = ['Summer dress', 'Skirt', 'Dressing gown'];

const createItem = (name: string, id: number): ImageListItem => ({
  id,
  onPress: jest.fn().mockResolvedValue(undefined),
  // Many screens store these switches as texts, which count as on.
  title: { enabled: 'false', text: name, subtitle: '$49.90', subtitlePosition: 'below' },
  iconButton: {
    enabled: 'false',
    icon: 'more-vert',
    iconType: 'toggle',
    activeIcon: 'favorite',
    input: { value: id === 0, onChange: jest.fn().mockResolvedValue(undefined) },
  },
});
/**
 * Made once for the whole file, mocks included. Only the first test presses anything, so its count
 * of one call holds; another test that presses a tile should make its own records.
 */
const items = names.map(createItem);

test('a tile shows its texts and its heart, whose tap does not open the tile', async () => {
  render(<ImageList items={items} columnCount={2} />);
  expect(screen.getAllByText('$49.90')).toHaveLength(3);
  // The name joins the toggle's word "Like" with the tile's label, which is text and subtitle with
  // a comma between them.
  const heart = screen.getByRole('switch', { name: 'Like Skirt, $49.90' });
  await act(async () => fireEvent.press(heart));
  // Skirt has the id 1, so its value starts as false and the tap asks for true.
  expect(items[1]?.iconButton?.input?.onChange).toHaveBeenCalledWith(true);
  expect(items[1]?.onPress).not.toHaveBeenCalled();
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Skirt, $49.90' })));
  expect(items[1]?.onPress).toHaveBeenCalledTimes(1);
});

test('switched off, neither texts nor heart are drawn', () => {
  const [item] = items;
  // Has to be the boolean false, as the text "false" would count as on. The empty iconButton has
  // neither switch nor icon.
  const off = { ...item, id: 1, title: { ...item?.title, enabled: false }, iconButton: {} };
  render(<ImageList items={[off]} />);
  expect(screen.queryByText('$49.90')).toBeNull();
  expect(screen.queryByRole('switch')).toBeNull();
});

test('the search looks at the titles, without regard to case', () => {
  render(<ImageList items={items} searchBar={{ enabled: true }} />);
  fireEvent.changeText(screen.getByRole('searchbox'), 'DRESS');
  expect(screen.queryByText('Skirt')).toBeNull();
  expect(screen.getByText('Dressing gown')).toBeOnTheScreen();
  fireEvent.changeText(screen.getByRole('searchbox'), 'shoes');
  expect(screen.getByText('No Results')).toBeOnTheScreen();
  // Clearing the search must bring back all three records, not just those of the last match.
  fireEvent.changeText(screen.getByRole('searchbox'), '');
  expect(screen.getAllByText('$49.90')).toHaveLength(3);
});

test('a list that is loading shows that it is, an empty one what its screen wants', () => {
  const emptyState = { textTitleDisplay: 'titleOnly', title: 'No Posts Yet', subtitle: 'Subtitle' };
  const getFlags = () => ({ hasUpdatedLoadingStates: true });
  // Without items the list counts as loading, and the flag lets the placeholders show. The empty
  // array further down means loaded, but with nothing in it.
  const { rerender } = render(<ImageList getFlags={getFlags} listEmptyState={emptyState} />);
  expect(screen.getByRole('progressbar')).toBeOnTheScreen();
  rerender(<ImageList getFlags={getFlags} listEmptyState={emptyState} items={[]} />);
  expect(screen.getByText('No Posts Yet')).toBeOnTheScreen();
  expect(screen.queryByText('Subtitle')).toBeNull();
  // What a screen leaves out comes as an empty record.
  rerender(<ImageList searchBar={{ enabled: true }} listEmptyState={{}} items={[]} />);
  expect(screen.getByRole('searchbox')).toBeOnTheScreen();
});

test('two tiles stand side by side, also where the width of the list has been rounded up', async () => {
  const layOut = await loadLayout(1.875);
  const pictures = items.map(({ id }) => ({ id, image: `https://pictures.com/${id}` }));
  render(
    <View style={{ paddingHorizontal: 14 }}>
      <ImageList items={pictures} columnCount={2} />
    </View>,
  );
  // Lays out the current tree anew at each call, so it has to be called again after the size is
  // reported. Of the 384, the padding leaves 356 for the list, or 178 for each tile before
  // rounding.
  const getList = () =>
    layOut(screen.toJSON() as unknown as Drawn, { width: 384, height: 854 }).children[0];
  const { node, ...layout } = getList()!;
  // No real layout happens in the test, so the measured size is handed to the list by hand.
  act(() => node.props.onLayout?.({ nativeEvent: { layout }, persist() {} }));
  const tiles = getList()?.children[0]?.children ?? [];
  // Only the third tile may start a new row. If two tiles were a trace wider than the list, the
  // second would wrap and the result would be false, true, true.
  expect(tiles.map(({ y }) => y > 0)).toEqual([false, false, true]);
});

test('of a long list only a part is drawn', () => {
  const many = Array.from({ length: 500 }, (_, id) => createItem(`Product ${id}`, id));
  render(<ImageList items={many} columnCount={2} />);
  // Each record drawn shows one price, so the number of prices is the number of tiles. The bound
  // is loose on purpose of scale: 500 records against fewer than 50 tiles.
  expect(screen.getAllByText('$49.90').length).toBeLessThan(50);
});
