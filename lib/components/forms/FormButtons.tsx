/*
 * Draws the two buttons of a form with one shared face. The submit button calls back into the
 * form, while the second one hands its action group to ActionWrapper. Both lay the button's own
 * attributes over a set of defaults and cannot be pressed while the form is busy, but only the
 * submit button shows a spinner.
 */
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { useRuntime } from '../../context';
import { normalizeAttributes } from '../../data/branding';
import type { FormButton, FormObject } from '../../types';
import { ActionWrapper } from '../ActionWrapper';
import { getBoxStyles, getTextStyles, sharedStyles, TOUCH_SIZE } from '../styles';

const submitDefaults: FormButton = {
  ...{ backgroundColor: '#6200ee', borderRadius: 4 },
  ...{ color: '#ffffff', fontFamily: '@body', fontSize: 14, fontWeight: '400', padding: 10 },
  text: 'SAVE',
};

const secondaryDefaults: FormButton = {
  ...{ backgroundColor: '@background', borderColor: '#999999', borderRadius: 4, borderWidth: 1 },
  ...{ color: '@text', fontFamily: '@body', fontSize: 14, fontWeight: '500', padding: 10 },
};

interface SubmitButtonProps {
  button: FormButton;
  onSubmit(): void;
  /** A submit or an upload is on its way. */
  busy: boolean;
}

/**
 * The button's attributes are spread over the defaults, so a key that is present but undefined
 * also removes its default.
 */
export function SubmitButton({ button, onSubmit, busy }: SubmitButtonProps) {
  return (
    <Pressable
      role="button"
      aria-busy={busy}
      disabled={busy}
      onPress={onSubmit}
      style={({ pressed }) => pressed && sharedStyles.pressed}
    >
      <ButtonFace button={{ ...submitDefaults, ...button }} busy={busy} spinning={busy} />
    </Pressable>
  );
}

/** A second button: it only runs the action group that it names. */
export function SecondaryButton({ form, busy }: { form: FormObject; busy: boolean }) {
  const button = form.attributes.secondaryButton;
  const id = button?.action?.actionId ?? '';
  // An id that names no group leaves the wrapper without actions.
  const group = form.actions?.[id];
  return (
    <ActionWrapper object={{ actions: group && { [id]: group } }} disabled={busy}>
      <ButtonFace button={{ ...secondaryDefaults, ...button }} busy={busy} />
    </ActionWrapper>
  );
}

interface ButtonFaceProps {
  button: FormButton;
  busy: boolean;
  /** A spinner takes the place of the text. */
  spinning?: boolean;
}

/**
 * While the spinner shows, the text is only made transparent and keeps its place, so the button
 * does not change its size.
 */
function ButtonFace({ button, busy, spinning }: ButtonFaceProps) {
  const { branding } = useRuntime().getApp();
  // Without branding the attributes are used just as they are.
  const look = branding ? normalizeAttributes(button, branding) : button;
  const text = getTextStyles(look);
  // A font size of 14 with a padding of 10 needs 14 * 1.4 + 20 = 39.6; TOUCH_SIZE takes over where
  // it is larger. As a minimum, it still lets longer text grow the button.
  const height = Math.max(TOUCH_SIZE, text.fontSize * 1.4 + 2 * (look.padding ?? 0));
  return (
    <View style={[getBoxStyles(look), styles.face, { minHeight: height }, busy && styles.busy]}>
      <Text style={[text, styles.text, spinning && styles.hidden]}>{look.text}</Text>
      {spinning && <ActivityIndicator color={text.color} style={StyleSheet.absoluteFill} />}
    </View>
  );
}

const styles = StyleSheet.create({
  face: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 16 },
  busy: { opacity: 0.6 },
  hidden: { opacity: 0 },
  text: { textAlign: 'center' },
});
