/*
 * Shows the notification held in the store and takes it away after a fixed time or on a tap, in
 * both cases by dispatching hideNotification.
 */
import { useEffect } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { getNotification, hideNotification } from '../data/slices/notificationBanner';
import type { LayoutGuides } from '../data/context';

/**
 * In milliseconds.
 */
const HOLD = 8000;

/** A push message that arrived while the app is open; a tap opens what it is about. */
export function NotificationBanner({ layoutGuides }: { layoutGuides: LayoutGuides }) {
  const banner = useSelector(getNotification);
  const dispatch = useDispatch();
  useEffect(() => {
    if (!banner) return undefined;
    const timer = setTimeout(() => dispatch(hideNotification()), HOLD);
    // A new banner cancels the timer of the old one and gets its full time: one that arrives 5
    // seconds into another stays until second 13, not 8.
    return () => clearTimeout(timer);
  }, [banner, dispatch]);

  if (!banner) return null;
  // Hiding comes first, so the banner is already dismissed when onPress runs; `banner` is still
  // the object from this render, so its callback remains at hand.
  const open = () => {
    dispatch(hideNotification());
    banner.onPress();
  };
  return (
    <Pressable
      accessibilityRole="button"
      onPress={open}
      style={[styles.banner, { marginTop: layoutGuides.top + 8 }]}
    >
      <Text style={styles.title}>{banner.message.title}</Text>
      <Text style={styles.body} numberOfLines={2}>
        {banner.message.body}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  banner: {
    marginHorizontal: 12,
    padding: 16,
    borderRadius: 16,
    backgroundColor: '#ffffff',
    boxShadow: '0 4px 24px rgba(0, 0, 0, 0.18)',
  },
  title: { fontSize: 15, fontWeight: '600', color: '#111111' },
  body: { fontSize: 14, lineHeight: 20, color: '#424242' },
});
