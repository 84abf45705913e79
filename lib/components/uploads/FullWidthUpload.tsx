/*
 * Draws a wide picture field as one button, with a box and, once there is a picture, a line of
 * text beneath. The value from useUpload becomes a URL through getImageURL, and whether there is
 * one decides the wording, the content of the box and the place of the text.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useRuntime } from '../../context';
import type { UploadObject } from '../../types';
import { getLocalizedText } from '../messages/getLocalizedText';
import { changePhotoMessages, choosePhotoMessages } from '../messages/labels';
import type { ObjectProps } from '../ObjectProps';
import { getBoxStyles, sharedStyles } from '../styles';
import { getImageURL } from './getImageURL';
import { getLinkStyles } from './getLinkStyles';
import { Picture } from './Picture';
import { useUpload } from './useUpload';

/** Takes a picture of the user's across the whole width, as the forms do. */
export function FullWidthUpload({ object: { id, attributes } }: ObjectProps<UploadObject>) {
  const { value, pending, choose } = useUpload(id, 'image');
  const url = getImageURL(value, attributes, useRuntime());
  const text = getLocalizedText(url ? changePhotoMessages : choosePhotoMessages).body;
  // Made once and drawn in one of two places: inside the box under the icon, or below the box when
  // a picture fills it.
  const link = <Text style={getLinkStyles(attributes)}>{text}</Text>;
  // The button encloses box and text, so a tap on either calls choose. Its aria-label keeps the
  // wording even while the visible text is hidden during an upload.
  return (
    <Pressable
      role="button"
      aria-label={[attributes.accessibilityLabel, text].filter(Boolean).join(': ')}
      aria-busy={pending}
      onPress={choose}
      style={({ pressed }) => pressed && sharedStyles.pressed}
    >
      <View style={[getBoxStyles(attributes), styles.box, { height: attributes.height }]}>
        {url ? (
          <Picture url={url} pending={pending} />
        ) : (
          <>
            <MaterialIcons name="image" size={36} color="#757575" />
            {link}
          </>
        )}
      </View>
      {url && <View style={[styles.change, pending && styles.hidden]}>{link}</View>}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', gap: 4, justifyContent: 'center', overflow: 'hidden' },
  change: { alignItems: 'center', paddingVertical: 8 },
  // What stands below does not move while a picture is on its way.
  hidden: { opacity: 0 },
});
