/*
 * Draws an object's picture in one of three forms. Given a place and nothing else to show, the
 * picture itself takes that place; given a place and a background, border or shadow, a plain box
 * stands there with the picture in it. Without a place the picture and the children go into an
 * ActionWrapper.
 */
import { View, type ViewStyle } from 'react-native';
import type { ImageObject, SectionObject } from '../../types';
import { ActionWrapper } from '../ActionWrapper';
import type { ObjectProps } from '../ObjectProps';
import { getBoxStyles } from '../styles';
import { ImageLayer } from './ImageLayer';
import { usePicture } from './usePicture';

/** A box that a picture fills; children stand on the picture. */
export function ImageView(props: ObjectProps<ImageObject | SectionObject>) {
  const { object, bindingData, place, children } = props;
  const { attributes } = object;
  const picture = usePicture(object, bindingData);
  const box = getBoxStyles(attributes);
  // The picture rounds its own corners: one with nothing else to it needs no box.
  const isBare = !children && !box.backgroundColor && !box.borderWidth && !box.boxShadow;
  const drawPicture = (style?: ViewStyle) =>
    picture && (
      <ImageLayer
        picture={picture}
        box={attributes}
        place={style}
        fit={attributes.imageResize}
        borderRadius={attributes.borderRadius}
        accessibilityLabel={attributes.accessibilityLabel}
      />
    );
  // The picture has to exist here: a bare object without one goes on to the empty box below.
  if (place && isBare && picture) return drawPicture(place);
  if (place)
    return (
      <View style={[place, box]} pointerEvents="box-none">
        {drawPicture()}
      </View>
    );
  // A bare picture leaves the wrapper without box styles, since ImageLayer gets the border radius
  // itself.
  return (
    <ActionWrapper object={object} style={isBare ? undefined : box}>
      {drawPicture()}
      {children}
    </ActionWrapper>
  );
}
