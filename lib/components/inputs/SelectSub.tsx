import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { Picker } from '@react-native-picker/picker';
import { useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import type { SelectAttributes } from '../../types';
import { getFieldStyles, getFieldTextStyles, PLACEHOLDER_COLOR } from './fieldStyles';
import type { Option } from './getOptions';

interface SelectSubProps {
  attributes: Omit<SelectAttributes, 'select' | 'defaultValue'>;
  options: Option[];
  /** The value of the picked option. */
  value: unknown;
  /** Gets the value of an option, or null for none. */
  onChange(value: unknown): void;
  disabled?: boolean;
  invalid?: boolean;
}

const NONE = '_placeholder';

/** The platform's own way to pick one of several options, in a box like a text field's. */
export function SelectSub(props: SelectSubProps) {
  const { attributes, value, onChange, disabled, invalid } = props;
  const {
    height = 40,
    padding = 0,
    placeholder,
    placeholderColor = PLACEHOLDER_COLOR,
  } = attributes;
  const [focused, setFocused] = useState(false);

  const picked = props.options.find((option) => option.value === value);
  // Without an option for no choice, the platform would show the first one as if it were picked.
  const hasNone = placeholder !== undefined || !picked;
  const none = { value: null, label: placeholder ?? '' };
  const options = hasNone ? [none, ...props.options] : props.options;

  const { color, ...text } = getFieldTextStyles(attributes);
  const textColor = picked ? color : placeholderColor;
  return (
    <View style={[getFieldStyles(attributes, { focused, invalid }), styles.box]}>
      <Picker
        accessibilityLabel={attributes.accessibilityLabel ?? placeholder}
        prompt={attributes.accessibilityLabel}
        aria-invalid={invalid}
        enabled={!disabled}
        selectedValue={picked ? String(picked.value) : NONE}
        // The phone's picker also tells of the option that it starts with.
        onValueChange={(_, position) => {
          const next = options[position]?.value;
          if (next !== undefined && next !== (picked?.value ?? null)) onChange(next);
        }}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        dropdownIconColor={color}
        style={[
          Platform.select({
            web: [
              text,
              styles.browser,
              // Browsers give it a font of its own.
              { fontFamily: text.fontFamily ?? 'System' },
              { paddingLeft: padding, paddingRight: padding + 24 },
            ],
            // The phone's picker has room of its own around its text, and a height of 48.
            default: {
              marginLeft: Math.max(0, padding - 4) + padding - 12,
              marginRight: Math.max(0, padding - 8) + padding - 12,
              marginVertical: height / 2 - 24,
            },
          }),
          { color: textColor },
        ]}
      >
        {options.map((option) => (
          <Picker.Item
            key={String(option.value)}
            value={option.value === null ? NONE : String(option.value)}
            label={option.label}
            style={{ fontSize: text.fontSize, fontFamily: text.fontFamily }}
            color={option.value === null ? placeholderColor : String(color)}
          />
        ))}
      </Picker>
      {Platform.OS === 'web' && (
        <View style={[styles.chevron, { right: padding }]}>
          <MaterialIcons name="expand-more" size={20} color={color} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: 0 },
  browser: {
    appearance: 'none',
    backgroundColor: 'transparent',
    borderWidth: 0,
    flexGrow: 1,
    outlineWidth: 0,
    textOverflow: 'ellipsis',
    width: '100%',
  } as object,
  chevron: { position: 'absolute', pointerEvents: 'none' },
});
