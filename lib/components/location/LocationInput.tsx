/*
 * Draws a text field whose value is a place, not the text typed into it. `useLocationField` holds
 * the text, the place and the search; this component passes typing, focus and keys to it and draws
 * what it returns. The same `field` object goes to `PlaceMenu`, so a row picked there changes what
 * is shown here. Focus is kept twice: `focused` only styles the box, while `field.setFocus` is
 * also called by the rows of the menu.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, TextInput, View } from 'react-native';
import { useActivity, useScreen } from '../../context';
import type { LocationInputObject } from '../../types';
import { ActionWrapper } from '../ActionWrapper';
import { getFieldStyles, getFieldTextStyles, PLACEHOLDER_COLOR } from '../inputs/fieldStyles';
import type { ObjectProps } from '../ObjectProps';
import { getTextStyles, sharedStyles } from '../styles';
import { PlaceMenu } from './PlaceMenu';
import { useLocationField } from './useLocationField';

type IconName = keyof typeof MaterialIcons.glyphMap;

/** Suggests places for what is typed, and the device's own; the one picked is the input's value. */
export function LocationInput(props: ObjectProps<LocationInputObject>) {
  const { object, onEnter, inputRef, returnKeyType = 'done', invalid } = props;
  const { attributes } = object;
  const { autoFocus, icon, padding = 10, placeholder } = attributes;
  const { placeholderColor = PLACEHOLDER_COLOR } = attributes;
  const field = useLocationField(object);
  const { place, found, waitsFor } = field;
  const { active } = useActivity();
  const { scrollToView } = useScreen();
  const [focused, setFocused] = useState(false);
  const box = useRef<View>(null);
  const input = useRef<TextInput>(null);

  // The parent gets a handle with `focus` alone. It looks up `input.current` at each call, so it
  // never needs to be rebuilt.
  useImperativeHandle(inputRef, () => ({ focus: () => input.current?.focus() }), []);
  useEffect(() => {
    // Runs again whenever `active` turns true, so an input drawn on an inactive screen takes the
    // focus only once that changes.
    if (autoFocus && active) input.current?.focus();
  }, [autoFocus, active]);

  // Called on focus and again when the menu is laid out: at focus the menu has no size yet, and it
  // grows as rows arrive. `box` surrounds field and menu, so both are scrolled to.
  const reveal = () => {
    if (object.isFormField && box.current) scrollToView?.(box.current);
  };

  // Typed text is no place: the key must not send a form without it.
  const handleEnter = () => {
    // While something is awaited, `found` may belong to older text and counts as empty, so the key
    // cannot pick an outdated row. Otherwise the first suggestion is taken; with none, text
    // without a place is searched for at once. Only a held place or an empty field goes on to
    // `onEnter`, or closes the keyboard if there is none.
    const [first] = Array.isArray(found) && !waitsFor ? found : [];
    if (first) void field.handleSelect(first);
    else if (!place && field.displayValue) field.searchNow();
    else if (onEnter) onEnter();
    else input.current?.blur();
  };

  const text = getFieldTextStyles(attributes);
  // The icon keeps the placeholder's colour until a place is held, which tells typed text from a
  // real value. Its size follows the text, and the menu uses it too: a font size of 15 gives 22.5,
  // rounded to 23.
  const look = {
    color: place ? text.color : placeholderColor,
    size: Math.round(getTextStyles(attributes).fontSize * 1.5),
  };
  const isLoading = waitsFor === 'suggestions' || waitsFor === 'details';
  // Also names the clear button: 'Town' gives 'Town: Clear', and without a label or placeholder it
  // is just 'Clear'.
  const name = attributes.accessibilityLabel ?? placeholder;
  return (
    <View ref={box}>
      <ActionWrapper object={object}>
        <View
          style={[getFieldStyles({ ...attributes, padding }, { focused, invalid }), styles.row]}
        >
          {icon && (
            <MaterialIcons
              name={field.currentLocation ? 'near-me' : (icon.replaceAll('_', '-') as IconName)}
              {...look}
              style={{ marginRight: padding }}
              aria-hidden
            />
          )}
          <TextInput
            ref={input}
            accessibilityLabel={name}
            aria-invalid={invalid}
            autoCapitalize="sentences"
            autoComplete="off"
            autoCorrect
            value={field.displayValue}
            onChangeText={field.handleChange}
            onFocus={() => {
              setFocused(true);
              field.setFocus(true);
              field.open();
              reveal();
            }}
            onBlur={() => {
              // The text is not cleared here, because a tap on a suggestion comes after the blur
              // and must still find its row.
              setFocused(false);
              field.setFocus(false);
            }}
            onSubmitEditing={handleEnter}
            submitBehavior="submit"
            // Browsers know only this name of it.
            blurOnSubmit={false}
            returnKeyType={returnKeyType}
            maxLength={attributes.maxLength}
            placeholder={placeholder}
            placeholderTextColor={placeholderColor}
            underlineColorAndroid="transparent"
            style={[text, styles.input]}
          />
          {isLoading && <ActivityIndicator color={placeholderColor} />}
          {place && (
            <Pressable
              role="button"
              accessibilityLabel={name ? `${name}: Clear` : 'Clear'}
              onPress={field.clearInput}
              style={({ pressed }) => [
                styles.clear,
                { marginRight: -padding },
                pressed && sharedStyles.pressed,
              ]}
            >
              <MaterialIcons name="clear" color={placeholderColor} size={20} />
            </Pressable>
          )}
        </View>
      </ActionWrapper>
      {field.showOptions && (
        <PlaceMenu attributes={attributes} field={field} iconSize={look.size} onLayout={reveal} />
      )}
    </View>
  );
}

/**
 * `minWidth: 0` lets a browser shrink the input below its natural width, so that it does not push
 * the clear button out of the row. That button is 44 wide for the finger; its negative margin
 * moves it over the row's right padding, up to the edge.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row' },
  // The ring of the focus lies around the whole row.
  input: {
    alignSelf: 'stretch',
    flex: 1,
    minWidth: 0,
    outlineStyle: 'solid',
    outlineWidth: 0,
    padding: 0,
    ...sharedStyles.longValue,
  } as object,
  clear: { alignItems: 'center', alignSelf: 'stretch', justifyContent: 'center', width: 44 },
});
