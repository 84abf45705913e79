import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import type { UploadObject } from '../../types';
import { getLocalizedText } from '../messages/getLocalizedText';
import { chooseFileMessages, removeMessages } from '../messages/labels';
import type { ObjectProps } from '../ObjectProps';
import { getBoxStyles, getTextStyles } from '../styles';
import { useUpload } from './useUpload';

/** Takes any document of the user's, and shows its name. */
export function FileUpload({ object: { id, attributes } }: ObjectProps<UploadObject>) {
  const { value, pending, choose, clear } = useUpload(id, 'file');
  const filename = (value as { filename?: string } | null | undefined)?.filename;
  const { accessibilityLabel, height } = attributes;
  const box = [getBoxStyles(attributes), styles.box, { minHeight: height }];

  if (!filename) {
    const text = getLocalizedText(chooseFileMessages).body;
    return (
      <Pressable
        role="button"
        aria-label={[accessibilityLabel, text].filter(Boolean).join(': ')}
        onPress={choose}
        style={box}
      >
        <Text style={getTextStyles({ color: '#0066ff', fontWeight: '500', ...attributes })}>
          {text}
        </Text>
      </Pressable>
    );
  }
  return (
    <View aria-label={accessibilityLabel} aria-busy={pending} style={box}>
      <Text numberOfLines={2} style={[styles.name, pending && styles.pending]}>
        {filename}
      </Text>
      {pending ? (
        <ActivityIndicator color="#999999" style={styles.spinner} />
      ) : (
        <Pressable role="button" onPress={clear} style={styles.remove}>
          <Text style={styles.removeText}>{getLocalizedText(removeMessages).body}</Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', flexGrow: 1, justifyContent: 'center' },
  name: { textAlign: 'center' },
  pending: { opacity: 0.5 },
  spinner: { height: 44 },
  remove: { justifyContent: 'center', minHeight: 44, paddingHorizontal: 16 },
  removeText: { color: '#6b6b6b', fontSize: 12, fontWeight: '500' },
});
