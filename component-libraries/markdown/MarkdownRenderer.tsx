import { useMemo } from 'react';
import Markdown, { MarkdownIt } from 'react-native-markdown-display';
import type { Fonts } from '../props';

interface MarkdownProps {
  text?: string;
  _fonts?: Fonts;
}

// Every line break of the text stays one.
const parser = MarkdownIt({ breaks: true, linkify: true });

const getStyles = ({ body, heading }: Fonts = {}) =>
  ({
    body: { fontFamily: body, fontSize: 15, lineHeight: 23, color: '#424242' },
    heading1: { fontFamily: heading, fontWeight: '500', fontSize: 24, lineHeight: 32 },
    heading2: { fontFamily: heading, fontWeight: '500', fontSize: 20, lineHeight: 28 },
    heading3: { fontFamily: heading, fontWeight: '500', fontSize: 17, lineHeight: 24 },
    bullet_list: { marginVertical: 4 },
    ordered_list: { marginVertical: 4 },
    link: { color: '#1a5fb4' },
    blockquote: {
      marginVertical: 8,
      marginLeft: 0,
      paddingHorizontal: 12,
      paddingVertical: 4,
      backgroundColor: '#f5f5f5',
    },
    table: { marginVertical: 8, borderColor: '#e0e0e0' },
    th: { padding: 8, fontWeight: '600' },
    td: { padding: 8 },
    tr: { borderColor: '#e0e0e0' },
  }) as const;

/** A long text with headings, lists and links. */
export function MarkdownRenderer({ text = '', _fonts }: MarkdownProps) {
  // With new styles the whole text would be read and drawn again.
  const styles = useMemo(() => getStyles(_fonts), [_fonts]);
  return (
    <Markdown markdownit={parser} style={styles}>
      {text}
    </Markdown>
  );
}
