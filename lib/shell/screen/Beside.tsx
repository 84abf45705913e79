import { useEffect, useEffectEvent } from 'react';
import { Platform, Pressable, StyleSheet } from 'react-native';
import { useRuntime } from '../../context';
import { NAVIGATION_BACK } from '../../platformConstants';

/** The room beside a card or a sheet, in which the screen below shows: a tap there goes back. */
export function Beside() {
  const { navigate } = useRuntime();
  const goBack = () => navigate({ target: NAVIGATION_BACK });
  useEscape(goBack);
  // Screen readers and keyboards have the card's own control.
  return (
    <Pressable
      testID="beside"
      accessible={false}
      tabIndex={-1}
      style={styles.beside}
      onPress={goBack}
    />
  );
}

/** In a browser, Escape does the same, unless it is meant for a dialog over the screen. */
function useEscape(close: () => void) {
  const handleKey = useEffectEvent(({ key, target }: KeyboardEvent) => {
    if (key === 'Escape' && !(target as Element).closest('[aria-modal]')) close();
  });
  useEffect(() => {
    if (Platform.OS !== 'web') return undefined;
    const listener = (event: KeyboardEvent) => handleKey(event);
    document.addEventListener('keydown', listener);
    return () => document.removeEventListener('keydown', listener);
  }, []);
}

const styles = StyleSheet.create({ beside: { flexGrow: 1, minHeight: 44, cursor: 'auto' } });
