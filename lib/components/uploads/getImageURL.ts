import { isPending } from '../../data/slices/formInputs';
import type { AssetSource } from '../../data/slices/images';
import { getFieldPicture, applyImgixParameters, type ImageGetters } from '../media/getPicture';

/** Where the picture of an image value is found, for a box: on the device while it is on its way. */
export function getImageURL(
  value: unknown,
  box: { width: number; height: number },
  getters: ImageGetters,
): AssetSource | undefined {
  if (isPending(value)) return value.preview;
  const picture = getFieldPicture(value, getters);
  return picture && applyImgixParameters(picture.source, box, 'contain', getters);
}
