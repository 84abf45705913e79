/*
 * Draws an upload field in one of two states, depending on whether the value from useUpload
 * carries a filename. Without one, the whole box is a button that calls choose. With one, the box
 * shows the name and beneath it a spinner while pending, or else a button that calls clear.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { isRecord } from '../../data/model/sources';
import type { UploadObject } from '../../types';
import { getLocalizedText } from '../messages/getLocalizedText';
import { chooseFileMessages, removeMessages } from '../messages/labels';
import type { ObjectProps } from '../ObjectProps';
import { getBoxStyles, getTextStyles, sharedStyles } from '../styles';
import { getLinkStyles } from './getLinkStyles';
import { useUpload } from './useUpload';

/** Takes any document of the user's, and shows its name. */
export function FileUpload({ object: { id, attributes } }: ObjectProps<UploadObject>) {
  const { value, pending, choose, clear } = useUpload(id, 'file');
  // A value that is no record, such as null, counts as no file, and an empty filename likewise
  // leads back to the choose button.
  const filename = isRecord(value) ? value.filename : undefined;
  const { accessibilityLabel, fontFamily, height } = attributes;
  // Later entries win, so the layout here overrides the styles made from the attributes. As a
  // minimum, the height lets the box grow with its content.
  const box = [getBoxStyles(attributes), styles.box, { minHeight: height }];

  if (!filename) {
    // The aria-label joins both parts: "Invoice" and "Choose" would read "Invoice: Choose". The
    // filter drops a missing label, so no colon is left in front.
    const text = getLocalizedText(chooseFileMessages).body;
    return (
      <Pressable
        role="button"
        aria-label={[accessibilityLabel, text].filter(Boolean).join(': ')}
        onPress={choose}
        style={({ pressed }) => [box, pressed && sharedStyles.pressed]}
      >
        <MaterialIcons name="upload-file" size={24} color="#757575" />
        <Text style={getLinkStyles(attributes)}>{text}</Text>
      </Pressable>
    );
  }
  const text = getTextStyles({ color: '#424242', fontFamily });
  // The spinner takes the place of the remove button, so clear cannot be pressed while pending.
  // Both use the `below` style with its height of 44, which keeps the name from moving when one
  // gives way to the other.
  return (
    <View aria-label={accessibilityLabel} aria-busy={pending} style={box}>
      <Text numberOfLines={1} style={[text, styles.name, pending && styles.pending]}>
        {String(filename)}
      </Text>
      {pending ? (
        <ActivityIndicator color="#999999" style={styles.below} />
      ) : (
        <Pressable
          role="button"
          onPress={clear}
          style={({ pressed }) => [styles.below, pressed && sharedStyles.pressed]}
        >
          <Text style={[text, styles.remove]}>{getLocalizedText(removeMessages).body}</Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    flexGrow: 1,
    gap: 2,
    justifyContent: 'center',
    paddingHorizontal: 12,
  },
  // The button has room around its text: with as much above the name, the two stand in the middle.
  name: { marginTop: 12, maxWidth: '100%' },
  pending: { opacity: 0.5 },
  below: { height: 44, justifyContent: 'center', paddingHorizontal: 16 },
  remove: { color: '#6b6b6b', fontSize: 13, fontWeight: '500' },
});
