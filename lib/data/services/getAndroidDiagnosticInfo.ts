import * as Device from 'expo-device';
import { Platform } from 'react-native';

/** What helps to understand a slow screen on an Android phone. */
export function getAndroidDiagnosticInfo(): Record<string, string | number | undefined> {
  if (Platform.OS !== 'android') return {};
  return {
    apiLevel: Device.platformApiLevel ?? undefined,
    brand: Device.brand ?? undefined,
    totalMemory: Device.totalMemory ?? undefined,
  };
}
