import { useRuntime, useValue } from '../context';
import { imageTypes } from '../platformConstants';
import type { ImageObject, SectionObject } from '../types';
import { ActionWrapper } from './ActionWrapper';
import { getPicture } from './getPicture';
import { ImageLayer } from './ImageLayer';
import type { ObjectProps } from './ObjectProps';
import { getBoxStyles } from './styles';

/** A box that a picture fills; children stand on the picture. */
export function ImageView(props: ObjectProps<ImageObject | SectionObject>) {
  const { object, bindingData, children } = props;
  const { attributes } = object;
  const isURL = attributes.imageType === imageTypes.URL;
  const value = useValue(isURL ? attributes.imageURL : attributes.imageBinding);
  const picture = getPicture(object, value, bindingData, useRuntime());
  return (
    <ActionWrapper object={object} style={getBoxStyles(attributes)}>
      {picture && (
        <ImageLayer
          picture={picture}
          box={attributes}
          fit={attributes.imageResize}
          borderRadius={attributes.borderRadius}
          accessibilityLabel={attributes.accessibilityLabel}
        />
      )}
      {children}
    </ActionWrapper>
  );
}
