import { useState } from 'react';
import { StyleSheet, Text, TextInput, View, type TextInputProps } from 'react-native';
import { MaterialIcon } from '../shared/MaterialIcon';
import type { Card } from './protocol';
import { GREY, looks } from './views';

export const noCard: Card = { number: '', exp_month: '', exp_year: '', cvc: '' };

const fields: Record<
  keyof Card,
  [name: string, length: number, fill: TextInputProps['autoComplete']]
> = {
  number: ['Card Number', 16, 'cc-number'],
  exp_month: ['MM', 2, 'cc-exp-month'],
  exp_year: ['YY', 2, 'cc-exp-year'],
  cvc: ['CVV', 4, 'cc-csc'],
};

/** The four inputs of a card. What is typed stays with the component that holds `card`. */
export function CardInput({ card, onChange }: { card: Card; onChange: (card: Card) => void }) {
  const [hasFocus, setHasFocus] = useState(false);
  function draw(key: keyof Card) {
    const [name, length, autoComplete] = fields[key];
    return (
      <TextInput
        aria-label={name}
        placeholder={name}
        placeholderTextColor={GREY}
        keyboardType="numeric"
        autoComplete={autoComplete}
        value={card[key]}
        // A pasted number has spaces, which must not push its last digits out.
        onChangeText={(text) =>
          onChange({ ...card, [key]: text.replace(/\s/g, '').slice(0, length) })
        }
        onFocus={() => setHasFocus(true)}
        onBlur={() => setHasFocus(false)}
        style={[styles.input, styles[key]]}
      />
    );
  }
  return (
    <View style={[looks.row, hasFocus && styles.focused]}>
      <MaterialIcon name="credit-card" size={22} color={GREY} />
      {draw('number')}
      {draw('exp_month')}
      <Text style={styles.slash}>/</Text>
      {draw('exp_year')}
      {draw('cvc')}
    </View>
  );
}

const styles = StyleSheet.create({
  // The four inputs read as one field, so its frame shows the focus.
  focused: { borderColor: '#212121' },
  input: {
    alignSelf: 'stretch',
    color: '#212121',
    fontSize: 15,
    padding: 0,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  number: { flex: 1, minWidth: 0, paddingLeft: 8 },
  exp_month: { width: 36, textAlign: 'right' },
  exp_year: { width: 36 },
  cvc: { width: 40, textAlign: 'center' },
  slash: { color: GREY, fontSize: 15, marginHorizontal: 4 },
});
