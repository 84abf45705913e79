import type { RefObject } from 'react';
import type { View } from 'react-native';
import type { LayoutGuides } from '../lib/data/context';
import type { DeviceType, Flags, RecordId } from '../lib/types';

/**
 * Runs what the screen's author attached to a control. It ends when all of it has run, and tells
 * whether a part of it failed.
 */
export type Action = (...values: unknown[]) => Promise<{ failed: boolean } | void>;

/** A value that the user changes: a field saved at once, or one that the screen reads. */
export interface EditableValue<T> {
  value?: T;
  initial?: T;
  onChange: (value: T) => ReturnType<Action>;
}

/** A picture's address, or the handle of one that ships with the app. */
export type ImageValue = string | number | { uri?: string | number; blurHash?: string };

/** Screens store some switches as texts: every text but the empty one counts as on. */
export type Switch = boolean | string | null;

/** One record of a list, with the values that each item carries. */
export interface ListItem {
  id: RecordId;
}

export interface Fonts {
  body?: string;
  heading?: string;
}

/** What every library component receives besides the props of its manifest. */
export interface LibraryProps {
  appId: string;
  /** The screen has loaded and is on top. */
  active: boolean;
  topScreen: boolean;
  authToken: string | null;
  isPreviewer: boolean;
  isResponsiveComponent: boolean;
  getFlags: () => Flags;
  _fonts: Fonts;
  /** The object's size in points, as its screen states it. */
  _width: number;
  _height: number;
  _deviceType: DeviceType;
  _screenWidth: number;
  _screenHeight: number;
  _layoutGuides: LayoutGuides;
  /** Who is signed in; nothing for a guest. */
  _getUserId: () => RecordId | undefined;
  /** Small values that the library keeps for the signed-in user. */
  _getUserValue: (key: string) => Promise<unknown>;
  _setUserValue: (key: string, value: unknown) => Promise<unknown>;
  /** Only for objects of the scrolling body. */
  _setScrollEnabled?: (enabled: boolean) => void;
  /** The body of the screen, for a fixed object whose manifest says that it blurs. */
  _blurTarget?: RefObject<View | null>;
}
