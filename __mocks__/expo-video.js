import { EventEmitter } from 'node:events';
import { useState } from 'react';

/** A video that loads until a test tells another status through the view's `player`. */
function createPlayer(setUp) {
  const events = new EventEmitter();
  const player = {
    status: 'loading',
    // Native calls that give nothing may answer null.
    play: () => null,
    emit: events.emit.bind(events),
    addListener(name, listener) {
      events.on(name, listener);
      return { remove: () => events.off(name, listener) };
    },
  };
  setUp(player);
  return player;
}

export const useVideoPlayer = (_, setUp) => useState(() => createPlayer(setUp))[0];
export const VideoView = 'VideoView';
