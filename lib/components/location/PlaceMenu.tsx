/*
 * Draws the options of a location input from the `field` it is given, and keeps no state itself. A
 * list in `found` becomes rows, while an empty list or a failure becomes a notice; the device's
 * place and the attribution are there in either case. Picks go back through `field`, and the rows
 * report their focus to it as the text input does, so the hook hears of focus that moves from the
 * one to the other.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { getContrastColor } from '../../data/branding';
import { useAnnouncement } from '../../data/services/useAnnouncement';
import type { LocationInputAttributes } from '../../types';
import { getFieldTextStyles } from '../inputs/fieldStyles';
import { getLocalizedText } from '../messages/getLocalizedText';
import { currentLocationMessages } from '../messages/labels';
import { getBoxStyles } from '../styles';
import type { LocationField } from './useLocationField';

/**
 * Passed on whole to each row, so menu and rows work on the same `field` as the input.
 */
interface MenuProps {
  attributes: LocationInputAttributes;
  field: LocationField;
  iconSize: number;
}

/** In a browser a row would take the focus, and the keyboard would close under the finger. */
const keepsFocus = { onMouseDown: (event: MouseEvent) => event.preventDefault() };

/** Texts and icons of second rank, on a light ground or on a dark one. */
const getMutedColor = ({ backgroundColor = '#ffffff' }: LocationInputAttributes) =>
  getContrastColor(backgroundColor) === '#ffffff' ? '#bdbdbd' : '#757575';

/** Under the field: the device's place, what the search has found, and who has found it. */
export function PlaceMenu({ onLayout, ...menu }: MenuProps & { onLayout(): void }) {
  // `onLayout` is taken out first, so that spreading `menu` does not hand it to the rows.
  const { attributes, field } = menu;
  const { backgroundColor = '#ffffff', errorColor = '#b3261e', padding = 10 } = attributes;
  const { found } = field;
  const suggestions = Array.isArray(found) ? found : [];
  const failure = Array.isArray(found) ? undefined : found?.errorMessage;
  // A failure comes first, then the empty list: `undefined` gives no notice, `[]` gives 'No
  // Results', and `{ errorMessage: 'No key' }` gives 'No key'.
  const notice = failure ?? (found && !suggestions.length ? 'No Results' : undefined);
  // Called on every render, also without a notice, since a hook must not stand behind a condition.
  useAnnouncement(notice);
  const currentLocationText = getLocalizedText(currentLocationMessages).body;
  const muted = { color: getMutedColor(attributes) };
  // The mouse handler lies on the whole menu, so pressing the notice or the attribution keeps the
  // focus in the field as well. It stops only the default of the mouse-down; clicks on rows still
  // arrive.
  return (
    <View
      style={[getBoxStyles({ ...attributes, backgroundColor }), styles.menu]}
      onLayout={onLayout}
      {...keepsFocus}
    >
      <Row
        {...menu}
        icon="near-me"
        label={currentLocationText}
        onPress={field.selectCurrentLocation}
      >
        {currentLocationText}
      </Row>
      {suggestions.map((suggestion) => (
        <Row
          key={suggestion.id}
          {...menu}
          icon="location-on"
          label={suggestion.label}
          onPress={() => field.handleSelect(suggestion)}
        >
          {suggestion.primaryText}{' '}
          <Text style={[styles.secondary, muted]}>{suggestion.secondaryText}</Text>
        </Row>
      ))}
      {notice && (
        <View style={[styles.notice, { paddingHorizontal: padding }]}>
          <Text
            role="alert"
            style={[getFieldTextStyles(attributes), styles.noticeText, { color: errorColor }]}
          >
            {notice}
          </Text>
        </View>
      )}
      <Text style={[styles.attribution, muted, { paddingHorizontal: padding }]}>
        Powered by Google
      </Text>
    </View>
  );
}

interface RowProps extends MenuProps {
  icon: 'near-me' | 'location-on';
  /**
   * Read out in place of the children, which split a suggestion into two texts of different
   * weight.
   */
  label: string;
  onPress(): void;
  children: ReactNode;
}

function Row({ attributes, field, iconSize, icon, label, onPress, children }: RowProps) {
  const { padding = 10 } = attributes;
  // Rows are disabled while details load, so a second tap cannot start another pick before the
  // first has its place. `hovered` is set in browsers only; elsewhere `pressed` alone marks the
  // row. The words have no left padding, so the line beneath them starts at the text and not under
  // the icon. The focus ring is drawn inwards because the menu clips what sticks out.
  return (
    <Pressable
      role="button"
      accessibilityLabel={label}
      disabled={field.waitsFor === 'details'}
      onPress={onPress}
      onFocus={() => field.setFocus(true)}
      onBlur={() => field.setFocus(false)}
      style={({ pressed, hovered }: { pressed: boolean; hovered?: boolean }) => [
        styles.row,
        { gap: padding, paddingLeft: padding },
        (pressed || hovered) && styles.pointed,
      ]}
    >
      <MaterialIcons name={icon} size={iconSize} color={getMutedColor(attributes)} />
      <View style={[styles.words, { padding, paddingLeft: 0 }]}>
        <Text numberOfLines={1} style={[getFieldTextStyles(attributes), styles.primary]}>
          {children}
        </Text>
      </View>
    </Pressable>
  );
}

// These greys let the ground show through, and so suit a dark menu too.
const styles = StyleSheet.create({
  menu: { marginTop: 4, overflow: 'hidden' },
  row: { alignItems: 'center', flexDirection: 'row', outlineOffset: -2 },
  pointed: { backgroundColor: 'rgba(128, 128, 128, 0.1)' },
  words: {
    borderBottomColor: 'rgba(128, 128, 128, 0.2)',
    borderBottomWidth: 1,
    flex: 1,
    justifyContent: 'center',
    minHeight: 48,
  },
  primary: { fontWeight: '500' },
  secondary: { fontWeight: '400' },
  notice: { justifyContent: 'center', minHeight: 80 },
  noticeText: { fontSize: 14, textAlign: 'center' },
  attribution: { fontSize: 12, lineHeight: 30, textAlign: 'right' },
});
