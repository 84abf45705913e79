/*
 * Shows a text cut to a number of characters, with a link below that switches between the short
 * and the full form. Whether it is expanded is local state, so a freshly mounted text starts out
 * cut.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { TextAttributes } from '../../lib/types';
import { getTextStyle } from '../shared/getTextStyle';
import { Touchable } from '../shared/Touchable';

interface ViewmoreProps {
  text?: string;
  /** How much is shown until the reader asks for the rest. */
  numberOfChars?: number;
  viewMoreText?: string;
  viewLessText?: string;
  styles?: { text?: TextAttributes; viewMoreText?: TextAttributes; viewLessText?: TextAttributes };
}

const textStyle = { fontSize: 16, color: '#424242' };
/**
 * The alignment has the name that getTextStyle translates to textAlign, so this object has to pass
 * through it before it reaches a Text.
 */
const linkStyle = { ...textStyle, fontWeight: '500', textAlignment: 'right' } as const;

/** A text that is cut after some letters, with a link that shows all of it. */
export function Viewmore(props: ViewmoreProps) {
  const { text = '', numberOfChars = 80, viewMoreText = '', viewLessText = '', styles } = props;
  const [expanded, setExpanded] = useState(false);
  // At a limit of 80, a text of exactly 80 characters is shown whole and gets no link; one of 81
  // is cut.
  const isLong = text.length > numberOfChars;
  return (
    <View style={{ flexGrow: 1 }}>
      <Text style={getTextStyle(textStyle, styles?.text)}>
        {isLong && !expanded ? `${text.slice(0, numberOfChars)}...` : text}
      </Text>
      {isLong && (
        <Touchable action={async () => setExpanded(!expanded)} expanded={expanded} ripple={null}>
          <Text
            style={[
              getTextStyle(linkStyle, expanded ? styles?.viewLessText : styles?.viewMoreText),
              { paddingVertical: 11 },
            ]}
          >
            {expanded ? viewLessText : viewMoreText}
          </Text>
        </Touchable>
      )}
    </View>
  );
}
