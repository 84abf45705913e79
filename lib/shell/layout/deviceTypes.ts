import { useWindowDimensions } from 'react-native';
import type { DeviceType } from '../../types';

/** The kind of device that a window of this width stands for. */
export function getDeviceType(width: number): DeviceType {
  if (width <= 767) return 'mobile';
  return width <= 1024 ? 'tablet' : 'desktop';
}

export const useDeviceType = (): DeviceType => getDeviceType(useWindowDimensions().width);
