import { useRuntime, useValue } from '../../context';
import { imageTypes } from '../../platformConstants';
import { getPicture, type Picture, type Pictured } from './getPicture';

/** The picture that an object shows, as the store has it now. */
export function usePicture(object: Pictured, bindingData?: unknown): Picture | undefined {
  const { imageType, imageURL, imageBinding } = object.attributes;
  const value = useValue(imageType === imageTypes.URL ? imageURL : imageBinding);
  return getPicture(object, value, bindingData, useRuntime());
}
