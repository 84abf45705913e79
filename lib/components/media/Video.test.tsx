/*
 * Draws a Video inside its runtime and activity contexts and follows it through the loading
 * indicator, which shows from the start of playback until the video is first ready. The first test
 * covers how playback begins, the second what status changes of the player do afterwards.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ActivityContext, RuntimeContext } from '../../context';
import { createSituation } from '../../data/testing/evaluation';
import { makeRuntime } from '../../data/testing/makeRuntime';
import type { VideoAttributes } from '../../types';
import { Video } from './Video';

// The real icon redraws when its font has come, at any time.
jest.mock('@expo/vector-icons/MaterialIcons', () => 'Icon');

const draw = (videoAutoPlay: boolean | undefined, topScreen = true) => {
  const attributes: VideoAttributes = {
    x: 0,
    y: 0,
    width: 9,
    height: 9,
    videoURL: 'a',
    videoAutoPlay,
  };
  const object = { id: 'video', type: 'video' as const, attributes };
  const { runtime } = makeRuntime(createSituation().store);
  render(
    <RuntimeContext.Provider value={runtime}>
      <ActivityContext.Provider value={{ topScreen, active: topScreen }}>
        <Video object={object} bindingData={null} renderObject={String} renderChildren={String} />
      </ActivityContext.Provider>
    </RuntimeContext.Provider>,
  );
  // The query runs at each call and looks at the latest render, so isLoading has to be asked
  // before the next draw.
  return { isLoading: () => screen.UNSAFE_queryByType('ActivityIndicator' as never) !== null };
};

test('a video waits for a tap, or plays by itself, on the top screen only', () => {
  const { isLoading } = draw(false);
  expect(isLoading()).toBe(false);
  fireEvent.press(screen.getByLabelText('Play video'));
  expect(isLoading()).toBe(true);
  expect(draw(true).isLoading()).toBe(true);
  // An undefined videoAutoPlay is not the same as false: nothing is drawn, not even the play
  // button.
  expect(draw(undefined).isLoading()).toBe(false);
  expect(draw(true, false).isLoading()).toBe(false);
});

test('a video that has loaded stays uncovered to its end, and one that fails goes away', () => {
  const { isLoading } = draw(true);
  const { player } = screen.UNSAFE_getByType('VideoView' as never).props;
  const tell = (status: string) => act(() => void player.emit('statusChange', { status }));
  // Playing by itself is enough to mute the player, as videoMuted is not set here.
  expect(player.muted).toBe(true);
  // The order matters: readyToPlay removes the cover for good, so the loading and idle that follow
  // must not bring it back.
  for (const status of ['readyToPlay', 'loading', 'idle']) {
    tell(status);
    expect(isLoading()).toBe(false);
  }
  // These attributes have no videoBinding and so no placeholder, which leaves nothing to draw
  // after an error.
  tell('error');
  expect(screen.UNSAFE_queryByType('VideoView' as never)).toBeNull();
});
