import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  Pressable,
  ScrollView,
  StyleSheet,
  Text,
  TextInput,
  View,
  type TextInputProps,
} from 'react-native';
import { useRuntime } from '../../context';
import { defaultBranding, getContrastColor } from '../../data/branding';
import { useAnnouncement } from '../../data/services/useAnnouncement';
import { AboveKeyboard } from '../AboveKeyboard';

interface PasswordScreenProps {
  title: string;
  text: ReactNode;
  children: ReactNode;
}

/** The page that the two password screens share: a title, a text, and what the user does. */
export function PasswordScreen({ title, text, children }: PasswordScreenProps) {
  const { getApp, getLayoutGuides } = useRuntime();
  const { top, bottom } = getLayoutGuides();
  const isCentered = getApp().primaryPlatform === 'web';
  return (
    <AboveKeyboard barHeight={bottom} style={styles.screen}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[
          styles.page,
          isCentered ? styles.centered : { paddingTop: top + 32 },
        ]}
      >
        <View role="form" style={styles.column}>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          <Text style={styles.text}>{text}</Text>
          {children}
        </View>
      </ScrollView>
    </AboveKeyboard>
  );
}

/** A labelled field with what is wrong about its text under it. */
export function Field({
  label,
  error,
  ...input
}: TextInputProps & { label: string; error: string }) {
  useAnnouncement(error);
  return (
    <View style={styles.field}>
      <Text style={styles.label}>{label}</Text>
      <TextInput
        aria-label={label}
        aria-invalid={Boolean(error)}
        autoCapitalize="none"
        autoCorrect={false}
        placeholderTextColor="#757575"
        returnKeyType="go"
        style={[styles.input, Boolean(error) && styles.invalid]}
        {...input}
      />
      {Boolean(error) && (
        <Text role="alert" style={styles.error}>
          {error}
        </Text>
      )}
    </View>
  );
}

interface ButtonProps {
  label: string;
  onPress(): void;
  busy?: boolean;
}

export function MainButton({ label, onPress, busy = false }: ButtonProps) {
  const { secondary } = useRuntime().getApp().branding ?? defaultBranding;
  const color = getContrastColor(secondary);
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={busy}
      disabled={busy}
      onPress={onPress}
      // On the white page, a white button is seen by its border.
      style={[styles.button, { backgroundColor: secondary, borderColor: color, borderWidth: 1 }]}
    >
      {busy ? (
        <ActivityIndicator color="#999999" />
      ) : (
        <Text style={[styles.buttonText, { color }]}>{label}</Text>
      )}
    </Pressable>
  );
}

export function PlainButton({ label, onPress }: ButtonProps) {
  return (
    <Pressable role="button" onPress={onPress} style={styles.button}>
      <Text style={styles.buttonText}>{label}</Text>
    </Pressable>
  );
}

const COLOR = '#424242';

const styles = StyleSheet.create({
  screen: { backgroundColor: '#ffffff', flex: 1 },
  page: { flexGrow: 1, paddingBottom: 32, paddingHorizontal: 24 },
  centered: { justifyContent: 'center', paddingTop: 32 },
  column: { alignSelf: 'center', gap: 16, maxWidth: 480, width: '100%' },
  title: { color: COLOR, fontSize: 28, fontWeight: '700', lineHeight: 36 },
  text: { color: COLOR, fontSize: 16, lineHeight: 24 },
  field: { gap: 6, marginVertical: 8 },
  label: { color: COLOR, fontSize: 14, fontWeight: '500' },
  input: {
    borderColor: '#8c8c8c',
    borderRadius: 4,
    borderWidth: 1,
    color: COLOR,
    fontSize: 16,
    minHeight: 44,
    paddingHorizontal: 12,
  },
  invalid: { borderColor: '#b3261e' },
  error: { color: '#b3261e', fontSize: 13, lineHeight: 18 },
  button: { alignItems: 'center', borderRadius: 4, justifyContent: 'center', minHeight: 44 },
  buttonText: { color: COLOR, fontSize: 14, fontWeight: '500', textTransform: 'uppercase' },
});
