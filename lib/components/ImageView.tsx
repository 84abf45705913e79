/*
 * Draws a picture behind an object's children, inside the wrapper that handles taps. The picture
 * comes first because later siblings lie over it. While `usePicture` gives none, the box keeps its
 * look and its children, since the wrapper has a style in either case.
 */
import type { ImageObject, SectionObject } from '../types';
import { ActionWrapper } from './ActionWrapper';
import { ImageLayer } from './ImageLayer';
import type { ObjectProps } from './ObjectProps';
import { getBoxStyles } from './styles';
import { usePicture } from './usePicture';

/** A box that a picture fills; children stand on the picture. */
export function ImageView(props: ObjectProps<ImageObject | SectionObject>) {
  const { object, bindingData, children } = props;
  const { attributes } = object;
  const picture = usePicture(object, bindingData);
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
