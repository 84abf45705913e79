import { useEffect } from 'react';
import { AccessibilityInfo, Platform } from 'react-native';

/** Has a phone's screen reader tell a text that has come up. A browser's does so by its role. */
export function useAnnouncement(text: string | undefined): void {
  useEffect(() => {
    if (text && Platform.OS !== 'web') AccessibilityInfo.announceForAccessibility(text);
  }, [text]);
}
