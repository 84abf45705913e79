/*
 * Provides the page, field and buttons from which the password screens are built. The page scrolls
 * inside a container that minds the keyboard and puts its children in one narrow column under the
 * title and text. Layout comes from the fixed styles at the end, while colours and fonts come from
 * the app's branding through useLook, which the page, the field and both buttons each call for
 * themselves. The screens keep the state: text, errors and busy flags come in as props.
 */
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
import { defaultBranding, normalizeAttributes } from '../../data/branding';
import { useAnnouncement } from '../../data/services/useAnnouncement';
import { AboveKeyboard } from '../AboveKeyboard';

/**
 * The text is a node and not a string, so that a screen can set part of it, such as an address, in
 * bold.
 */
interface PasswordScreenProps {
  title: string;
  text: ReactNode;
  children: ReactNode;
}

/** The page that the two password screens share: a title, a text, and what the user does. */
export function PasswordScreen({ title, text, children }: PasswordScreenProps) {
  const { getApp, getLayoutGuides } = useRuntime();
  // On other platforms than the web the top guide is added to the padding: a guide of 40 gives 72.
  // The bottom one goes to the keyboard container.
  const { top, bottom } = getLayoutGuides();
  const isCentered = getApp().primaryPlatform === 'web';
  const look = useLook();
  // With taps persisting when handled, a press on a button works while the keyboard is open,
  // instead of just closing it.
  return (
    <AboveKeyboard barHeight={bottom} style={[styles.screen, look.screen]}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[
          styles.page,
          isCentered ? styles.centered : { paddingTop: top + 32 },
        ]}
      >
        <View role="form" style={styles.column}>
          <Text role="heading" style={[styles.title, look.title]}>
            {title}
          </Text>
          <Text style={[styles.text, look.text]}>{text}</Text>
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
  // The caller's props are spread after the defaults below, so they win. A style passed in would
  // replace the whole style list, the red border for errors included.
  const { text } = useLook();
  return (
    <View style={styles.field}>
      <Text style={[styles.label, text]}>{label}</Text>
      <TextInput
        aria-label={label}
        aria-invalid={Boolean(error)}
        autoCapitalize="none"
        autoCorrect={false}
        placeholderTextColor="#757575"
        returnKeyType="go"
        style={[styles.input, text, Boolean(error) && styles.invalid]}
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

/**
 * PlainButton takes the same props but does not look at busy.
 */
interface ButtonProps {
  label: string;
  onPress(): void;
  busy?: boolean;
}

export function MainButton({ label, onPress, busy = false }: ButtonProps) {
  // The label is also given as aria-label, because the spinner takes the place of the text while
  // busy and the button would otherwise lose its name.
  const { mainButton, mainButtonText } = useLook();
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={busy}
      disabled={busy}
      onPress={onPress}
      style={[styles.button, mainButton]}
    >
      {busy ? (
        <ActivityIndicator color="#999999" />
      ) : (
        <Text style={[styles.buttonText, mainButtonText]}>{label}</Text>
      )}
    </Pressable>
  );
}

export function PlainButton({ label, onPress }: ButtonProps) {
  const { plainButtonText } = useLook();
  return (
    <Pressable role="button" onPress={onPress} style={styles.button}>
      <Text style={[styles.buttonText, plainButtonText]}>{label}</Text>
    </Pressable>
  );
}

/**
 * Values with an @ are looked up in the branding. The button's text repeats the background of its
 * button because its contrast colour refers to backgroundColor by name: on a primary of #102030
 * the text becomes #ffffff.
 */
const colorsAndFonts = {
  screen: { backgroundColor: '@background' },
  title: { color: '@primary', fontFamily: '@heading' },
  text: { color: '@text', fontFamily: '@body' },
  mainButton: { backgroundColor: '@primary' },
  mainButtonText: {
    backgroundColor: '@primary',
    color: '@contrast:backgroundColor',
    fontFamily: '@body',
  },
  plainButtonText: { color: '@primary', fontFamily: '@body' },
};

/** Those of the app itself. */
const useLook = () =>
  normalizeAttributes(colorsAndFonts, useRuntime().getApp().branding ?? defaultBranding);

/**
 * The page grows to the full height of the scroll view, without which centering would have no room
 * to work in. The column fills a narrow screen and stops at 480 on a wide one.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  page: { flexGrow: 1, paddingBottom: 32, paddingHorizontal: 16 },
  centered: { justifyContent: 'center', paddingTop: 32 },
  column: { alignSelf: 'center', gap: 16, maxWidth: 480, width: '100%' },
  title: { fontSize: 25, fontWeight: '500', lineHeight: 35, textAlign: 'center' },
  text: { fontSize: 15, lineHeight: 21, marginBottom: 8, textAlign: 'center' },
  field: { gap: 6, marginBottom: 8 },
  label: { fontSize: 14, fontWeight: '500' },
  input: {
    backgroundColor: '#ffffff',
    borderColor: '#c9c5c0',
    borderRadius: 8,
    borderWidth: 1,
    fontSize: 16,
    minHeight: 48,
    paddingHorizontal: 12,
  },
  invalid: { borderColor: '#b3261e' },
  error: { color: '#b3261e', fontSize: 13, lineHeight: 18 },
  button: { alignItems: 'center', borderRadius: 6, justifyContent: 'center', minHeight: 48 },
  buttonText: {
    fontSize: 14,
    fontWeight: '500',
    letterSpacing: 0.4,
    textTransform: 'uppercase',
  },
});
