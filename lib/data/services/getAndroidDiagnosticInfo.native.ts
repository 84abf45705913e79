/*
 * Collects the model, system level and memory figures of an Android phone; other systems get an
 * empty object.
 */
import * as Device from 'expo-device';
import { Platform } from 'react-native';
import type { DiagnosticInfo } from './getAndroidDiagnosticInfo';

/** What helps to understand a slow screen on an Android phone. */
export function getAndroidDiagnosticInfo(): DiagnosticInfo {
  if (Platform.OS !== 'android') return {};
  // Not every JavaScript engine offers `performance.memory`; without it `usedMemory` is undefined.
  const { memory } = performance as { memory?: { usedJSHeapSize?: number } };
  return {
    apiLevel: Device.platformApiLevel ?? undefined,
    brand: Device.brand ?? undefined,
    deviceID: Device.designName ?? undefined,
    usedMemory: memory?.usedJSHeapSize,
    totalMemory: Device.totalMemory ?? undefined,
  };
}
