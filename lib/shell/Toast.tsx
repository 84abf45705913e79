/*
 * Fades the store's current toast in, holds it, fades it out and then removes it from the store.
 * The timed run and the fade after a tap share one opacity: starting an animation on it stops the
 * one under way, which then reports that it has not finished. That keeps an interrupted run from
 * removing a newer toast.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { useEffect, useState } from 'react';
import { Animated, Platform, Pressable, StyleSheet, Text } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { useAnnouncement } from '../data/services/useAnnouncement';
import { getCurrentToast, removeToast } from '../data/slices/toasts';
import { AboveKeyboard } from './AboveKeyboard';

const FADE = 500;
/**
 * Counts from the end of the fade-in, so an untouched toast takes 500 + 5000 + 500 = 6000 ms.
 */
const HOLD = 5000;
const GAP = 12;

interface ToastProps {
  /** The height of the bars and buttons at the foot of the app, which it leaves free. */
  footerHeight: number;
}

/** Shows the current toast at the foot of the app for a few seconds, or until it is tapped. */
export function Toast({ footerHeight }: ToastProps) {
  const toast = useSelector(getCurrentToast);
  const dispatch = useDispatch();
  useAnnouncement(toast?.body);
  const [opacity] = useState(() => new Animated.Value(0));

  useEffect(() => {
    if (!toast) return undefined;
    // Opacity is not reset first: a toast that replaces another fades in from the value reached so
    // far.
    const animation = Animated.sequence([fade(opacity, 1, FADE), fade(opacity, 0, FADE, HOLD)]);
    animation.start(({ finished }) => finished && dispatch(removeToast()));
    return () => animation.stop();
  }, [dispatch, opacity, toast]);

  // Has to stay below the hooks, which React needs in the same number and order at each render.
  if (!toast) return null;
  const dismiss = () => {
    // A new toast that arrives meanwhile takes over.
    fade(opacity, 0, FADE / 2).start(({ finished }) => finished && dispatch(removeToast()));
  };
  return (
    <AboveKeyboard style={styles.foot}>
      <Pressable
        onPress={dismiss}
        accessibilityRole="alert"
        style={[styles.place, { marginBottom: footerHeight + GAP }]}
      >
        <Animated.View style={[styles.toast, { opacity }]}>
          <MaterialIcons
            name={toast.isGood ? 'check-circle-outline' : 'error-outline'}
            size={28}
            color="#dddddd"
          />
          <Text style={styles.text}>{toast.body}</Text>
        </Animated.View>
      </Pressable>
    </AboveKeyboard>
  );
}

/**
 * The delay passes before the change begins. The web has no native driver, so the animation runs
 * in JavaScript there.
 */
const fade = (value: Animated.Value, toValue: number, duration: number, delay = 0) =>
  Animated.timing(value, { toValue, duration, delay, useNativeDriver: Platform.OS !== 'web' });

const styles = StyleSheet.create({
  foot: { position: 'absolute', bottom: 0, left: 0, right: 0, pointerEvents: 'box-none' },
  place: { marginHorizontal: GAP },
  toast: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderRadius: 12,
    backgroundColor: '#2b2b2b',
  },
  text: { flexShrink: 1, color: '#dddddd', fontSize: 14, lineHeight: 20 },
});
