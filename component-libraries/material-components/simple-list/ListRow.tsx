/*
 * Draws one record as a row: a divider above, then the start element, the texts and the end
 * element. Start and end are each built once and then placed either inside the row's touch area or
 * beside it, depending on whether they take taps themselves. The first line's text also serves as
 * the subject that both side elements receive. The exported measures let the list around the rows
 * line up with them.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { TextAttributes } from '../../../lib/types';
import type { Action, ListItem, Switch } from '../../props';
import { getTextStyle } from '../../shared/getTextStyle';
import { Touchable } from '../../shared/Touchable';
import { ListRowEnd, type ListRowEndProps } from './ListRowEnd';
import { getStartSize, ListRowStart, type ListRowStartProps } from './ListRowStart';

interface RowText {
  text?: string;
  styles?: { text?: TextAttributes };
}

/** One record of a simple list. */
export interface SimpleListItem extends ListItem {
  onPress?: Action | null;
  /**
   * A titleLineNum of 0 falls back to one line just as a missing one does; passed on as it is, 0
   * would lift the limit in React Native.
   */
  firstLine?: RowText & { titleLineNum?: number };
  /**
   * Shown only when it is enabled and its text is not empty, so an empty second line leaves no
   * gap.
   */
  secondLine?: RowText & { enabled?: Switch; subtitleLineNum?: number };
  leftSection?: ListRowStartProps;
  rightSection?: ListRowEndProps;
}

/**
 * ListRow is memoised and compares these props shallowly. A changed record must therefore come as
 * a new object, since one altered in place would leave the old row standing.
 */
interface ListRowProps {
  item: SimpleListItem;
  /** The line above the row: "inset", "full" or "none". */
  dividerType: string;
  dividerColor: string;
  font?: string;
}

/** Between the texts, what stands beside them, and the edges of the list. */
export const ROW_PADDING = 16;
/** The height of a row with one line. */
export const LOW_ROW = 56;

/** A row with up to two texts, a picture before them and an icon after them. */
export const ListRow = memo(function ListRow(props: ListRowProps) {
  const { item, dividerType, dividerColor, font } = props;
  const { onPress, firstLine = {}, secondLine = {}, leftSection = {}, rightSection = {} } = item;
  const name = firstLine.text ?? '';
  const start = <ListRowStart {...leftSection} subject={name} />;
  const end = <ListRowEnd {...rightSection} subject={name} />;
  // What has a tap of its own stands beside the row's touch area, not inside it.
  const startsApart = Boolean(leftSection.onPress);
  // ListRowEnd chooses the toggle by iconType alone, so the type has to count here even where the
  // row end has no onPress.
  const endsApart = Boolean(rightSection.onPress) || rightSection.iconType === 'toggle';
  const startSize = getStartSize(leftSection);
  // Brings the divider to where the texts begin. With an avatar that is 16 + (40 + 16) = 72: the
  // padding before the picture, the picture, and the padding of the texts. Without a start
  // element, startSize is 0 and the inset stays 16.
  const inset = ROW_PADDING + (startSize && startSize + ROW_PADDING);
  return (
    <View>
      {dividerType !== 'none' && (
        <View
          style={{
            height: StyleSheet.hairlineWidth,
            marginLeft: dividerType === 'inset' ? inset : 0,
            marginRight: dividerType === 'inset' ? ROW_PADDING : 0,
            backgroundColor: dividerColor,
          }}
        />
      )}
      <View style={styles.row}>
        {startsApart && start}
        <Touchable action={onPress} label={getLabel(item)} style={styles.content}>
          {!startsApart && start}
          <View style={styles.texts}>
            <Text
              numberOfLines={firstLine.titleLineNum || 1}
              style={getTextStyle({ ...firstStyle, fontFamily: font }, firstLine.styles?.text)}
            >
              {name}
            </Text>
            {Boolean(secondLine.enabled && secondLine.text) && (
              <Text
                numberOfLines={secondLine.subtitleLineNum || 1}
                style={getTextStyle({ ...secondStyle, fontFamily: font }, secondLine.styles?.text)}
              >
                {secondLine.text}
              </Text>
            )}
          </View>
          {!endsApart && end}
        </Touchable>
        {endsApart && end}
      </View>
    </View>
  );
});

/**
 * Joins the visible texts into one label for the touch area: "Milk" and "2 litres" become "Milk, 2
 * litres". A missing or disabled second line is filtered out, so no comma is left over.
 */
const getLabel = ({ firstLine, secondLine }: SimpleListItem) =>
  [firstLine?.text, secondLine?.enabled && secondLine.text].filter(Boolean).join(', ');

const firstStyle = { fontSize: 16, fontWeight: '500', color: '#212121' };
const secondStyle = { fontSize: 14, color: '#6b6b6b' };

/**
 * minHeight rather than height lets a row grow with a second line, more text lines or a larger
 * picture.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'stretch' },
  content: { flex: 1, flexDirection: 'row', alignItems: 'center', minHeight: LOW_ROW },
  texts: { flex: 1, gap: 2, paddingHorizontal: ROW_PADDING, paddingVertical: 12 },
});
