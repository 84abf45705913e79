/*
 * Registers its own state setter as the presenter of alerts, so an alert raised elsewhere lands in
 * this component's state and is drawn as a modal. It has to be mounted for that to work, and it
 * holds one alert at a time: a later one replaces the one on show.
 */
import { useEffect, useState } from 'react';
import { Modal, Pressable, StyleSheet, Text, View } from 'react-native';
import { setAlertPresenter, type AlertButton, type AlertContent } from '../data/services/alert';

const closeOnly: AlertButton[] = [{ text: 'OK' }];

/** Draws the app's alerts in a browser; a phone has its own. */
export function AlertDialog() {
  const [alert, setAlert] = useState<AlertContent>();
  // Runs once on mount; React keeps what setAlertPresenter returns as the cleanup for unmounting.
  useEffect(() => setAlertPresenter(setAlert), []);
  if (!alert) return null;

  // The default applies only when buttons is undefined; an empty list draws none, and the backdrop
  // still closes the dialog. Button texts serve as keys, so they must differ within one alert.
  const { title, message, buttons = closeOnly } = alert;
  // The state is cleared before onPress runs, so an alert that onPress itself raises is set last
  // and stays. The backdrop and the system's close request pass no button, and so run no callback.
  const close = (button?: AlertButton) => {
    setAlert(undefined);
    button?.onPress?.();
  };
  return (
    <Modal transparent animationType="fade" onRequestClose={() => close()}>
      <View style={styles.page}>
        <Pressable style={styles.backdrop} onPress={() => close()} accessible={false} />
        <View style={styles.dialog} role="alertdialog" aria-label={title}>
          <Text style={styles.title}>{title}</Text>
          {message && <Text style={styles.message}>{message}</Text>}
          <View style={styles.buttons}>
            {buttons.map((button) => (
              <Pressable
                key={button.text}
                accessibilityRole="button"
                onPress={() => close(button)}
                style={({ pressed }) => [styles.button, pressed && styles.pressed]}
              >
                <Text style={styles.caption}>{button.text}</Text>
              </Pressable>
            ))}
          </View>
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32 },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  dialog: {
    width: '100%',
    maxWidth: 340,
    padding: 24,
    borderRadius: 16,
    backgroundColor: '#ffffff',
  },
  title: { fontSize: 18, fontWeight: '600', color: '#111111' },
  message: { marginTop: 8, fontSize: 15, lineHeight: 21, color: '#424242' },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', marginTop: 16 },
  button: { minWidth: 64, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  caption: { fontSize: 15, fontWeight: '600', color: '#040404' },
});
