/** In tests a video never gets past loading. */
const player = {
  status: 'loading',
  play: () => undefined,
  addListener: () => ({ remove: () => undefined }),
};

module.exports = {
  useVideoPlayer(_, setUp) {
    setUp(player);
    return player;
  },
  VideoView: () => null,
};
