/*
 * Draws a text, choosing between the object's own text and the value of its binding, and cuts it
 * to its limit. An undefined content means that the value may still be loading, so a grey bar can
 * take its place; null, an empty string and false are drawn as an empty text.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useIsLoading, useValue } from '../context';
import { bindingTypes } from '../platformConstants';
import type { LabelObject } from '../types';
import { ActionWrapper } from './ActionWrapper';
import type { ObjectProps } from './ObjectProps';
import { getTextStyles, sharedStyles } from './styles';

const isEmpty = (content: unknown) => content === undefined || content === null || content === '';

/** Cuts a text that is longer than its limit, and says so with three dots. */
export function limitText(content: unknown, maxLength?: number | null): string {
  // Zero is not empty and is written as "0". Numbers and true return below before the limit is
  // applied.
  if (isEmpty(content) || content === false) return '';
  if (typeof content !== 'string') return String(content);
  if (!maxLength || content.length <= maxLength) return content;
  // The dots come on top of the limit: "Winter coat" with a limit of 7 is cut to "Winter ",
  // trimmed, and becomes "Winter...".
  return `${content.slice(0, maxLength).trim()}...`;
}

export function Label({ object, bindingData, place }: ObjectProps<LabelObject>) {
  const { attributes, dataBinding } = object;
  const text = useValue(attributes.text);
  const isBound = dataBinding?.bindingType === bindingTypes.SET_TEXT;
  // The object's own text replaces an empty bound value only with `includeDefault`.
  const content =
    isBound && !(isEmpty(bindingData) && dataBinding.includeDefault) ? bindingData : text;
  const textStyles = getTextStyles(attributes);
  const box = [{ minHeight: textStyles.lineHeight }, place ?? styles.inBox];
  const drawn =
    content === undefined ? (
      <View style={box}>
        <ComingText align={attributes.textAlignment} />
      </View>
    ) : (
      <Text
        style={[textStyles, box, sharedStyles.longWords]}
        numberOfLines={attributes.multiline === false ? 1 : undefined}
        selectable={attributes.selectable}
      >
        {limitText(content, attributes.maxLength)}
      </Text>
    );
  return place ? drawn : <ActionWrapper object={object}>{drawn}</ActionWrapper>;
}

/**
 * The bar is half as wide as its box, so a left edge at 25% centres it.
 */
const SIDES = { left: '0%', center: '25%', right: '50%' } as const;

/** A grey line in place of a text whose record is on its way. */
function ComingText({ align = 'left' }: { align?: keyof typeof SIDES }) {
  return useIsLoading() && <View style={[styles.coming, { left: SIDES[align] }]} />;
}

const styles = StyleSheet.create({
  inBox: { flexShrink: 1 },
  coming: {
    backgroundColor: '#f2f2f2',
    borderRadius: 6,
    position: 'absolute',
    top: 3,
    bottom: 3,
    width: '50%',
  },
});
