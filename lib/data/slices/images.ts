import { createUpdater } from './createUpdater';

/** An address, or the handle of an image that ships with the app. */
export type AssetSource = string | number;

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

export const isImageLoaded = ({ images }: { images: ImagesState }, source: AssetSource): boolean =>
  source in images;
