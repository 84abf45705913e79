import { StyleSheet, Text } from 'react-native';
import { useValue } from '../context';
import { bindingTypes } from '../platformConstants';
import type { LabelObject } from '../types';
import { ActionWrapper } from './ActionWrapper';
import type { ObjectProps } from './ObjectProps';
import { getTextStyles } from './styles';

const isEmpty = (content: unknown) => content === undefined || content === null || content === '';

/** Cuts a text that is longer than its limit, and says so with three dots. */
export function limitText(content: unknown, maxLength?: number | null): string {
  if (isEmpty(content) || content === false) return '';
  if (typeof content !== 'string') return String(content);
  if (!maxLength || content.length <= maxLength) return content;
  return `${content.slice(0, maxLength).trim()}...`;
}

export function Label({ object, bindingData }: ObjectProps<LabelObject>) {
  const { attributes, dataBinding } = object;
  const text = useValue(attributes.text);
  const isBound = dataBinding?.bindingType === bindingTypes.SET_TEXT;
  const content =
    isBound && !(isEmpty(bindingData) && dataBinding.includeDefault) ? bindingData : text;
  const textStyles = getTextStyles(attributes);
  return (
    <ActionWrapper object={object}>
      <Text
        style={[textStyles, { minHeight: Math.round(textStyles.fontSize * 1.2) }, styles.text]}
        numberOfLines={attributes.multiline === false ? 1 : undefined}
        selectable={attributes.selectable}
      >
        {limitText(content, attributes.maxLength)}
      </Text>
    </ActionWrapper>
  );
}

// React Native for browsers lets long words run out of their box.
const styles = StyleSheet.create({ text: { flexShrink: 1, overflowWrap: 'anywhere' } as object });
