import { Portal } from '@gorhom/portal';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDismiss } from './useDismiss';

interface OverlayProps {
  close: () => void;
  children: ReactNode;
}

/** Holds a menu above all screens. No context of the screen reaches what stands in it. */
export const Overlay = (props: OverlayProps) => (
  <Portal>
    <Dialog {...props} />
  </Portal>
);

function Dialog({ close, children }: OverlayProps) {
  const box = useDismiss(close);
  return (
    <View ref={box} role="dialog" aria-label="Menu" aria-modal tabIndex={-1} style={styles.dialog}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  // In a wide window the app has a frame, beside which nothing may slide.
  dialog: { position: 'absolute', inset: 0, overflow: 'hidden', outlineWidth: 0 },
});
