/*
 * Draws the title and the body that a table shows in place of records. Each text is evaluated from
 * the table's attributes, and its look is built from the defaults here, the app's branding and the
 * table's own styles, in that order.
 */
import { StyleSheet, Text } from 'react-native';
import { useRuntime, useValue } from '../../context';
import { defaultBranding, normalizeAttributes } from '../../data/branding';
import type { TableAttributes, TextAttributes } from '../../types';
import { limitText } from '../Label';
import { getTextStyles } from '../styles';

/**
 * Each key is used three times: for the default look, for the text in the attributes and for the
 * override in attributes.styles.
 */
const looks = {
  emptyStateTitleText: {
    fontSize: 18,
    fontWeight: '500',
    fontFamily: '@heading',
    color: '#656565',
  },
  emptyStateBodyText: { fontSize: 12, fontWeight: '300', fontFamily: '@body', color: '#757575' },
} satisfies Record<string, TextAttributes>;

/** What a table says when it has no records. It has no words of its own. */
export const EmptyState = ({ attributes }: { attributes: TableAttributes }) => (
  <>
    <EmptyText attributes={attributes} name="emptyStateTitleText" />
    <EmptyText attributes={attributes} name="emptyStateBodyText" />
  </>
);

function EmptyText({
  attributes,
  name,
}: {
  attributes: TableAttributes;
  name: keyof typeof looks;
}) {
  const { branding = defaultBranding } = useRuntime().getApp();
  const text = limitText(useValue(attributes[name]));
  // The table's own styles are spread last and win one property at a time: a table that sets only
  // a colour keeps the default size and weight.
  const look = { ...normalizeAttributes(looks[name], branding), ...attributes.styles?.[name] };
  // React draws false as nothing, so an empty text takes up no line.
  return text !== '' && <Text style={[getTextStyles(look), styles.text]}>{text}</Text>;
}

const styles = StyleSheet.create({ text: { textAlign: 'center' } });
