/*
 * Draws a centred message with text links below it, for when the wanted screen cannot be shown.
 * Each link hands its route to the runtime's navigate, and the last one leads back. The login
 * variant builds on the plain one and adds its own link.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useRuntime } from '../../context';
import type { Route } from '../../data/model/Route';
import { NAVIGATION_BACK, transitions } from '../../platformConstants';

function TextLink({ label, route }: { label: string; route: Route }) {
  // Comes from the nearest runtime context, so inside a Visit the press is passed on with that
  // visit's key.
  const { navigate } = useRuntime();
  return (
    <Pressable accessibilityRole="button" style={styles.link} onPress={() => navigate(route)}>
      <Text style={styles.linkText}>{label}</Text>
    </Pressable>
  );
}

interface ErrorScreenProps {
  message: string;
  children?: ReactNode;
}

/** Stands in for a screen that the app does not have. */
export const ErrorScreen = ({ message, children }: ErrorScreenProps) => (
  <View style={styles.screen}>
    <Text style={styles.message}>{message}</Text>
    {children}
    <TextLink label="Go back" route={{ target: NAVIGATION_BACK }} />
  </View>
);

/** Stands in for a screen that nobody sees without a session, until its user has logged in again. */
export function LogInAgain() {
  const { authComponentId } = useRuntime().getApp();
  // The login link is passed as a child, so it stands between the message and "Go back".
  return (
    <ErrorScreen message="Please log in again">
      <TextLink label="Log in" route={{ target: authComponentId, transition: transitions.PUSH }} />
    </ErrorScreen>
  );
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: 48,
    backgroundColor: '#f4f3f1',
  },
  message: { fontSize: 24, color: '#424242' },
  link: { padding: 16, marginTop: 8 },
  linkText: { fontSize: 16, color: '#424242', textDecorationLine: 'underline' },
});
