import { useSyncExternalStore } from 'react';
import { Keyboard, View, type ViewProps } from 'react-native';

interface AboveKeyboardProps extends ViewProps {
  enabled?: boolean;
  /** The height of the system's navigation bar, where the content itself does not keep free of it. */
  barHeight?: number;
}

function subscribe(onChange: () => void) {
  const listeners = [
    Keyboard.addListener('keyboardDidShow', onChange),
    Keyboard.addListener('keyboardDidHide', onChange),
  ];
  return () => listeners.forEach((listener) => listener.remove());
}

/** How far the phone's keyboard reaches above the navigation bar. A browser shrinks the page itself. */
const getHeight = () => (Keyboard.isVisible() ? Math.max(0, Keyboard.metrics()?.height ?? 0) : 0);

/** A box at the foot of the app whose content stands above the keyboard while that is open. */
export function AboveKeyboard({ enabled = true, barHeight = 0, ...props }: AboveKeyboardProps) {
  const height = useSyncExternalStore(subscribe, getHeight);
  const paddingBottom = enabled && height ? height + barHeight : 0;
  return <View {...props} style={[props.style, { paddingBottom }]} />;
}
