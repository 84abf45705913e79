import { isBlurhashValid } from 'blurhash';
import { PixelRatio } from 'react-native';
import { getUploadURL } from '../../data/bindings/getUploadURL';
import type { RuntimeGetters } from '../../data/context';
import type { AssetSource } from '../../data/slices/images';
import { bindingTypes, imageTypes } from '../../platformConstants';
import type { Binding, BindingOptions, ImageAttributes, ImageFile } from '../../types';

/** A picture to draw, and what is known of it before it arrives. */
export interface Picture {
  source: AssetSource;
  width?: number;
  height?: number;
  blurHash?: string;
}

export type ImageGetters = Pick<
  RuntimeGetters,
  'getAssetURL' | 'getImageUploadsBaseURL' | 'getFileUploadsBaseURL'
>;

/** The address of an uploaded picture, or one from elsewhere, which is then read encrypted. */
function getAddress(name: string, getters: ImageGetters): string {
  const address = getUploadURL(name, 'image', getters);
  return address.startsWith(getters.getImageUploadsBaseURL())
    ? address
    : address.replace(/^http:/, 'https:');
}

/** The picture that an image field holds: the record of an upload, its name, or an address. */
export function getFieldPicture(value: unknown, getters: ImageGetters): Picture | undefined {
  const image: unknown = Array.isArray(value) ? value[0] : value;
  if (typeof image === 'number') return { source: image };
  if (typeof image === 'string') return image ? { source: getAddress(image, getters) } : undefined;
  if (!image || typeof image !== 'object') return undefined;

  const { url, uri = url, metadata } = image as Partial<ImageFile> & { uri?: string };
  if (!uri) return undefined;
  const { width, height, blurHash } = metadata ?? {};
  // Whoever wrote the record also wrote its hash, and drawing a wrong one fails.
  const isHash = typeof blurHash === 'string' && isBlurhashValid(blurHash).result;
  return { source: getAddress(uri, getters), width, height, ...(isHash && { blurHash }) };
}

/** A picture that belongs to the app itself. */
export function getOwnPicture(file: string | ImageFile, { getAssetURL }: ImageGetters): Picture {
  if (typeof file === 'string') return { source: getAssetURL(file) };
  const { width, height, blurHash } = file.metadata ?? {};
  return { source: getAssetURL(file.url), width, height, blurHash };
}

/** What stands in for an empty image, where the binding provides for it. */
export function getPlaceholder(
  options: BindingOptions | undefined,
  getters: ImageGetters,
): Picture | undefined {
  const { placeholderImageEnabled, placeholderImage, placeholderImageMetadata } = options ?? {};
  return placeholderImageEnabled && placeholderImage
    ? getOwnPicture({ url: placeholderImage, metadata: placeholderImageMetadata }, getters)
    : undefined;
}

/** The file that suits the screen: the nearest density that is not below it, else the nearest. */
function pickDensity({ imageId, attributes }: Pictured): string | ImageFile | undefined {
  const { filename1x, filename2x, filename3x } = attributes;
  const density = Math.round(PixelRatio.get());
  if (imageId) return `${imageId}@${Math.min(density, 3)}x.png`;
  const distance = (file: number) => (file < density ? 3 + density - file : file - density);
  return [filename1x, filename2x, filename3x]
    .map((file, index) => ({ file, distance: distance(index + 1) }))
    .sort((a, b) => a.distance - b.distance)
    .find(({ file }) => file)?.file;
}

export interface Pictured {
  imageId?: string;
  attributes: ImageAttributes;
  dataBinding?: Binding | null;
}

/**
 * The picture that an object shows. `value` is what its image binding or its address gives,
 * `bindingData` the value of the object's own binding.
 */
export function getPicture(
  object: Pictured,
  value: unknown,
  bindingData: unknown,
  getters: ImageGetters,
): Picture | undefined {
  const { attributes, dataBinding } = object;
  const { imageType, imageURL, imageBinding } = attributes;
  const isDynamic = imageType === imageTypes.DYNAMIC;
  if (isDynamic || imageType === imageTypes.URL) {
    if (!isDynamic && imageURL && typeof imageURL === 'string') return { source: imageURL };
    const picture =
      getFieldPicture(value, getters) ?? getPlaceholder(imageBinding?.options, getters);
    // Where the options name no placeholder, the object may have a picture of its own.
    if (picture || !isDynamic || !imageBinding?.options) return picture;
  }
  if (dataBinding?.bindingType === bindingTypes.SET_IMAGE) {
    const picture = getFieldPicture(bindingData, getters);
    if (picture || !dataBinding.includeDefault) return picture;
  }
  const file = pickDensity(object);
  return file ? getOwnPicture(file, getters) : undefined;
}

export type ImageFit = 'cover' | 'contain';

/** The source that brings a picture in the size of its box, as far as it comes from the app's service. */
export function applyImgixParameters(
  source: AssetSource,
  box: { width: number; height: number },
  fit: ImageFit,
  { getImageUploadsBaseURL }: ImageGetters,
): AssetSource {
  if (typeof source === 'number' || !source.startsWith(getImageUploadsBaseURL())) return source;
  const width = PixelRatio.getPixelSizeForLayoutSize(box.width);
  const height = PixelRatio.getPixelSizeForLayoutSize(box.height);
  const size = fit === 'cover' ? `w=${width}&h=${height}&fit=crop` : `w=${width}`;
  return `${source}${source.includes('?') ? '&' : '?'}${size}`;
}
