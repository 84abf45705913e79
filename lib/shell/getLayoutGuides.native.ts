import { Platform, StatusBar } from 'react-native';
import type { GetLayoutGuides } from './getLayoutGuides';

const IOS_STATUS_BAR = 20;
/** The home bar of iOS needs less room than the system keeps free for it. */
const IOS_HOME_BAR = 20;

/** A hidden status bar keeps its room, or all screens would move whenever one of them hides it. */
export const getLayoutGuides: GetLayoutGuides = ({ top, bottom }) =>
  Platform.OS === 'ios'
    ? { top: Math.max(top, IOS_STATUS_BAR), bottom: Math.min(bottom, IOS_HOME_BAR) }
    : { top: Math.max(top, StatusBar.currentHeight ?? 0), bottom };
