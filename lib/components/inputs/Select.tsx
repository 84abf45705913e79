import { useEffect, useMemo } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { useRuntime, useValue } from '../../context';
import { getRecordId } from '../../data/model/getRecordId';
import { setDefaultValue } from '../../data/slices/formInputs';
import { bindingTypes } from '../../platformConstants';
import type { SelectObject } from '../../types';
import { ActionWrapper } from '../ActionWrapper';
import type { ObjectProps } from '../ObjectProps';
import { SelectSub } from './SelectSub';
import { getOptions } from './getOptions';
import { useInput } from './useInput';

/** Picks one record out of a list; its id becomes the input's value. */
export function Select({ object, bindingData, invalid }: ObjectProps<SelectObject>) {
  const { attributes, dataBinding } = object;
  const { inputKey, value, change } = useInput(object.id);
  const store = useRuntime().getStore();
  const selectable = useValue(attributes.select);
  const defaultId = getRecordId(useValue(attributes.defaultValue));

  const isListBound = dataBinding?.bindingType === bindingTypes.LIST;
  const loading = isListBound && !Array.isArray(bindingData);
  const records = attributes.select ? selectable : bindingData;
  const settings = (attributes.select ?? dataBinding)?.options;
  const options = useMemo(() => getOptions(records, settings), [records, settings]);

  useEffect(() => {
    if (attributes.defaultValue) store.dispatch(setDefaultValue(inputKey, defaultId));
  }, [store, inputKey, attributes.defaultValue, defaultId]);

  // What was picked may no longer be offered: nobody sees it, and it must not be bought. The field of
  // a form keeps it, because there it may be what the record holds.
  const isGone =
    Array.isArray(selectable) &&
    (value ?? null) !== null &&
    !options.some((option) => option.value === value);
  useEffect(() => {
    if (isGone) change(null);
  }, [change, isGone]);

  return (
    <ActionWrapper object={object} style={loading && styles.loading}>
      <SelectSub
        attributes={attributes}
        options={options}
        value={value === undefined ? defaultId : getRecordId(value)}
        onChange={change}
        disabled={loading}
        invalid={invalid}
      />
      {loading && <ActivityIndicator color="#999999" style={StyleSheet.absoluteFill} />}
    </ActionWrapper>
  );
}

const styles = StyleSheet.create({ loading: { opacity: 0.5 } });
