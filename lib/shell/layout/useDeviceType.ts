import { useWindowDimensions } from 'react-native';
import { getDeviceType } from '../../data/services/getDeviceType';
import type { DeviceType } from '../../types';

/** The kind of device that the window stands for; follows its size. */
export const useDeviceType = (): DeviceType => getDeviceType(useWindowDimensions().width);
