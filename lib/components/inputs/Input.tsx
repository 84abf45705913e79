/*
 * Draws a text field and ties it to its form value. `useTypedText` owns the text: each change goes
 * through `type`, and losing the focus calls `leave`. The component itself keeps only whether it
 * has the focus, for the look of its box. A parent can set the focus through `inputRef` and hear
 * of Enter through `onEnter`, so it can lead the user from field to field.
 */
import { useCallback, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Platform, StyleSheet, TextInput } from 'react-native';
import { useActivity, useRuntime, useScreen } from '../../context';
import { keyboardBehaviors } from '../../platformConstants';
import type { InputObject } from '../../types';
import { ActionWrapper } from '../ActionWrapper';
import type { ObjectProps } from '../ObjectProps';
import { sharedStyles } from '../styles';
import { getFieldStyles, getFieldTextStyles, PLACEHOLDER_COLOR } from './fieldStyles';
import { keyboards } from './typing';
import { useTypedText } from './useTypedText';

/** A text field of one line or several. */
export function Input(props: ObjectProps<InputObject>) {
  const { object, bindingData, onEnter, inputRef, returnKeyType = 'done', invalid } = props;
  const { attributes } = object;
  const { autoFocus, inputType, multiline, padding, placeholder } = attributes;
  const { active } = useActivity();
  const { scrollToView } = useScreen();
  const { keyboardBehavior } = useRuntime().getComponent();
  const { text, type, leave } = useTypedText(object, bindingData);
  const [focused, setFocused] = useState(false);
  const field = useRef<TextInput>(null);

  const focus = useCallback(() => {
    field.current?.focus();
    // A browser brings it to the middle, a phone only to the edge, where a bar may lie over it.
    if (Platform.OS !== 'web' && field.current) scrollToView?.(field.current);
  }, [scrollToView]);
  // The parent gets an object with just `focus`, not the `TextInput` itself, so its calls include
  // the scrolling above.
  useImperativeHandle(inputRef, () => ({ focus }), [focus]);
  // Runs again when `active` turns true, so a field that was mounted before that still gets the
  // focus.
  useEffect(() => {
    if (autoFocus && active) field.current?.focus();
  }, [autoFocus, active]);

  // There are two fallbacks: a field without an `inputType` counts as lowercase, and so does one
  // whose type has no entry in `keyboards`.
  const keyboard = keyboards[inputType ?? 'lowercase'] ?? keyboards.lowercase;
  return (
    <ActionWrapper object={object}>
      <TextInput
        ref={field}
        {...keyboard}
        autoComplete={attributes.autoComplete ?? keyboard.autoComplete}
        accessibilityLabel={attributes.accessibilityLabel ?? placeholder}
        aria-invalid={invalid}
        value={text}
        onChangeText={type}
        onFocus={() => setFocused(true)}
        onBlur={() => {
          setFocused(false);
          // Without this, text typed just before would wait for its delay, and a phone number
          // would go on standing as it was typed.
          leave();
        }}
        onSubmitEditing={onEnter}
        // On a phone, Enter closes the keyboard, unless it leads to the next field.
        submitBehavior={multiline ? 'newline' : onEnter ? 'submit' : 'blurAndSubmit'}
        // Browsers know only this prop. There, whoever presses Enter in a message bar types on.
        blurOnSubmit={keyboardBehavior === keyboardBehaviors.AVOID ? false : undefined}
        returnKeyType={multiline ? 'default' : returnKeyType}
        multiline={multiline}
        maxLength={attributes.maxLength}
        placeholder={placeholder}
        placeholderTextColor={attributes.placeholderColor ?? PLACEHOLDER_COLOR}
        underlineColorAndroid="transparent"
        style={[
          getFieldTextStyles(attributes),
          getFieldStyles(attributes, { focused, invalid }),
          styles.field,
          multiline && { paddingVertical: padding, textAlignVertical: 'top' },
        ]}
      />
    </ActionWrapper>
  );
}

/**
 * These paddings suit a single line. A multiline field sets its own vertical padding later in the
 * style array, where it wins.
 */
const styles = StyleSheet.create({
  field: { flexGrow: 1, paddingVertical: 0, ...sharedStyles.longValue },
});
