/*
 * Offers a picture upload in two forms and picks one by imageUploadType. The boxed form defined
 * here shows either an icon or the picked picture, with no visible text; the wide form is left to
 * FullWidthUpload.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { Pressable, StyleSheet } from 'react-native';
import { useRuntime } from '../../context';
import type { UploadObject } from '../../types';
import { getLocalizedText } from '../messages/getLocalizedText';
import { changePhotoMessages, choosePhotoMessages } from '../messages/labels';
import type { ObjectProps } from '../ObjectProps';
import { getBoxStyles, sharedStyles } from '../styles';
import { FullWidthUpload } from './FullWidthUpload';
import { getImageURL } from './getImageURL';
import { Picture } from './Picture';
import { useUpload } from './useUpload';

/** A box that takes a picture of the user's, and shows it. */
export function ImageUpload(props: ObjectProps<UploadObject>) {
  // Any type other than fullWidth, a missing one included, gets the box. The choice is made
  // between components, so each calls its own hooks unconditionally.
  const isFullWidth = props.object.attributes.imageUploadType === 'fullWidth';
  return isFullWidth ? <FullWidthUpload {...props} /> : <BoxedUpload {...props} />;
}

/** A lower box stands beside a text field, like a button. */
const SMALL_BOX = 64;

function BoxedUpload({ object: { id, attributes } }: ObjectProps<UploadObject>) {
  const { value, pending, choose } = useUpload(id, 'image');
  const url = getImageURL(value, attributes, useRuntime());
  // Serves only as the spoken label, and only if the object has none of its own.
  const label = getLocalizedText(url ? changePhotoMessages : choosePhotoMessages).body;
  // The grey ground is filled in before getBoxStyles runs, and only for a missing colour. The icon
  // measures 24 at a height of 48, but 36 from 64 upwards.
  return (
    <Pressable
      role="button"
      aria-label={attributes.accessibilityLabel ?? label}
      aria-busy={pending}
      onPress={choose}
      style={({ pressed }) => [
        getBoxStyles({ ...attributes, backgroundColor: attributes.backgroundColor ?? '#eeeeee' }),
        styles.box,
        { minHeight: attributes.height },
        pressed && sharedStyles.pressed,
      ]}
    >
      {url ? (
        <Picture url={url} pending={pending} />
      ) : (
        <MaterialIcons
          name="image"
          size={attributes.height < SMALL_BOX ? 24 : 36}
          color="#757575"
        />
      )}
    </Pressable>
  );
}

/**
 * Picture is positioned absolutely and adds no height, so the box gets its size from minHeight and
 * flexGrow, and overflow clips the picture to its edges.
 */
const styles = StyleSheet.create({
  box: { alignItems: 'center', flexGrow: 1, justifyContent: 'center', overflow: 'hidden' },
});
