/*
 * Checks how a scroll offset becomes a page, and then the slider itself: its arrows, its taps and
 * its moving on by itself. The counter, such as '2/3', tells which picture is showing.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { getPage } from './getPage';
import { ImageSlider } from './ImageSlider';

// Offsets go to the nearest page, with a half going up, and end at the last one: 9 pages along is
// still page 3, counting from 0.
test.each([
  [0, 0],
  [1.4, 1],
  [1.5, 2],
  [9, 3],
])('an offset of %f pages of 4 shows page %i', (pages, page) => {
  expect(getPage(pages * 390, 390, 4)).toBe(page);
});

const images = [1, 2, 3].map((id) => ({ id, action: jest.fn().mockResolvedValue(undefined) }));
const counter = { enabled: true, showDots: false };

/**
 * Pages count from 0 and are 390 wide, so `scrollTo(2)` reports an offset of 780 and the counter
 * says 3.
 */
const scrollTo = (page: number) =>
  fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), {
    nativeEvent: { contentOffset: { x: page * 390 } },
  });

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('arrows lead through the pictures and end at the last one', async () => {
  render(<ImageSlider images={images} dots={counter} arrows={{ enabled: true }} />);
  expect(screen.getByRole('button', { name: 'Previous picture' })).toBeDisabled();
  const goOn = async () => fireEvent.press(screen.getByRole('button', { name: 'Next picture' }));
  await act(goOn);
  await act(goOn);
  expect(screen.getByText('3/3')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Next picture' })).toBeDisabled();
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Open picture 2' })));
  expect(images[1]?.action).toHaveBeenCalledTimes(1);
  // The third picture was showing and only two are left, so the slider has to fall back to the new
  // last one.
  screen.rerender(<ImageSlider images={images.slice(1)} dots={counter} />);
  expect(screen.getByText('2/2')).toBeOnTheScreen();
});

test('pictures move on by themselves, a full period after the last touch, and start over', () => {
  const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));
  render(
    <ImageSlider images={images} dots={counter} autoplay={{ enabled: true, autoplayTime: 3 }} />,
  );
  wait(2000);
  fireEvent(screen.UNSAFE_getByType(ScrollView), 'touchStart');
  wait(2000);
  // Four seconds have passed since the start, but only two since the touch, so the period of three
  // is not over yet.
  expect(screen.getByText('1/3')).toBeOnTheScreen();
  wait(1000);
  expect(screen.getByText('2/3')).toBeOnTheScreen();
  scrollTo(1);
  scrollTo(2);
  expect(screen.getByText('3/3')).toBeOnTheScreen();
  // From the last picture the next move leads back to the first.
  wait(3000);
  expect(screen.getByText('1/3')).toBeOnTheScreen();
});
