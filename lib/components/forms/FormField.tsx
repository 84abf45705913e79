/*
 * Puts together one row of a form: label, input and error. The label and the input are turned into
 * ordinary screen objects and drawn through renderObject, so this code knows only one kind of
 * field by name, the boolean, whose label stands beside its box. Everything else it is given, such
 * as the focus and Enter handlers, goes on to the input.
 */
import { useMemo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useRuntime } from '../../context';
import { useAnnouncement } from '../../data/services/useAnnouncement';
import { changeValue, getValue } from '../../data/slices/formInputs';
import { dataTypes } from '../../platformConstants';
import type { FormField as Field, FormObject } from '../../types';
import { getOwnInputKey } from '../inputs/useInput';
import type { FieldProps, ObjectProps } from '../ObjectProps';
import { getInputProps, getLabelProps } from './fieldObjects';

interface FormFieldProps extends Pick<ObjectProps, 'renderObject'>, Omit<FieldProps, 'invalid'> {
  form: FormObject;
  field: Field;
  /** What is wrong with the value. */
  error?: string;
}

/** A label, the input that it names, and under them what is wrong with the value. */
export function FormField(props: FormFieldProps) {
  const { form, field, error, renderObject, ...fieldProps } = props;
  const invalid = Boolean(error);
  // Both objects keep their identity until the form, the field or its validity changes, so other
  // redraws do not hand new ones to renderObject.
  const label = useMemo(() => getLabelProps(form, field), [form, field]);
  const input = useMemo(() => getInputProps(form, field, invalid), [form, field, invalid]);

  const runtime = useRuntime();
  // Lets a press on the label flip the box, by writing to the key that belongs to the input's id.
  // A field without a value yet becomes true. The pressable label is kept from screen readers and
  // the Tab key, as the box carries the same label itself.
  const toggle = () => {
    const store = runtime.getStore();
    const inputKey = getOwnInputKey(input.id, runtime);
    store.dispatch(changeValue(inputKey, !getValue(store.getState(), inputKey)));
  };

  // A field without a label gives false here, which draws nothing.
  const drawnLabel = Boolean(field.label) && renderObject(label);
  const drawnInput = renderObject(input, { ...fieldProps, invalid });
  return (
    <View style={styles.field}>
      {field.type === dataTypes.BOOLEAN ? (
        <View style={styles.line}>
          {drawnInput}
          <Pressable accessible={false} tabIndex={-1} onPress={toggle} style={styles.lineLabel}>
            {drawnLabel}
          </Pressable>
        </View>
      ) : (
        <View style={styles.column}>
          {drawnLabel}
          {drawnInput}
        </View>
      )}
      {error && <ErrorText form={form}>{error}</ErrorText>}
    </View>
  );
}

/** Says what is wrong, also to screen readers, as soon as it shows. */
export function ErrorText({ form, children }: { form: FormObject; children: string }) {
  useAnnouncement(children);
  const { inputs, fontFamily } = form.attributes.fieldStyles ?? {};
  return (
    <Text role="alert" style={[styles.error, { color: inputs?.errorColor ?? 'red', fontFamily }]}>
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({
  field: { marginBottom: 16 },
  column: { gap: 6 },
  // The icon of the box has a margin of its own.
  line: { alignItems: 'center', flexDirection: 'row', gap: 8, marginLeft: -3, minHeight: 44 },
  lineLabel: { flexShrink: 1, justifyContent: 'center', minHeight: 44 },
  error: { fontSize: 13, lineHeight: 18, marginTop: 6 },
});
