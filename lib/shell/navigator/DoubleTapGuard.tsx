import { useEffect, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { getSecondHalf } from '../../data/actions/echoes';

/**
 * Lies where the finger has just brought or closed a screen, and takes the second half of a double tap
 * from whatever control of the other screen is there now. Drawn anew for each screen that comes on top.
 */
export function DoubleTapGuard() {
  const [awaited, setAwaited] = useState(getSecondHalf);
  useEffect(() => {
    if (!awaited) return undefined;
    const timer = setTimeout(() => setAwaited(undefined), awaited.duration);
    return () => clearTimeout(timer);
  }, [awaited]);
  return awaited && <View collapsable={false} style={[styles.guard, awaited.box]} />;
}

const styles = StyleSheet.create({
  // Touches are told by their place in the window, whose middle the app takes in a wide browser.
  guard: Platform.select<object>({
    web: { position: 'fixed' },
    default: { position: 'absolute' },
  }),
});
