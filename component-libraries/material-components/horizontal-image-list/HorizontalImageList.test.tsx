/*
 * Draws a strip of one record, presses the buttons it finds in the order they are drawn and
 * compares the names their actions have noted. The name "off" must stay out, although that icon
 * has an action too.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { HorizontalImageList } from './HorizontalImageList';

test('the picture, each icon that is switched on and the button have their own taps', async () => {
  const taps: string[] = [];
  // The void drops the new length that push returns, so the action resolves to nothing.
  const tap = (name: string) => async () => void taps.push(name);
  const item = {
    id: 1,
    clickActions: tap('picture'),
    imageOverlay: {
      ...{ enabled: true, title: 'Coat' },
      ...{ tr: true, trIcon: 'more-vert', trAction: tap('on') },
      ...{ br: false, brIcon: 'favorite', brAction: tap('off') },
    },
    bottomBarButtons: { enabled: true, text: 'Buy', onPress: tap('button') },
  };
  render(<HorizontalImageList imageList={[item]} />);
  for (const button of await screen.findAllByRole('button')) {
    await act(async () => fireEvent.press(button));
  }
  expect(taps).toEqual(['picture', 'on', 'button']);
});
