import type { AssetSource } from '../context';
import type { RootState } from '../state';
import { createUpdater } from './createUpdater';

/** The pictures that have been loaded in this run, by their source. */
export type ImagesState = Readonly<Record<AssetSource, true>>;

interface ImageLoaded {
  type: 'images/loaded';
  source: AssetSource;
}

export const imagesReducer = createUpdater<ImagesState, ImageLoaded>(
  {},
  {
    'images/loaded': (state, { source }) =>
      source in state ? state : { ...state, [source]: true as const },
  },
);

export const addImageLoaded = (source: AssetSource): ImageLoaded => ({
  type: 'images/loaded',
  source,
});

export const isImageLoaded = (state: RootState, source: AssetSource): boolean =>
  source in state.images;
