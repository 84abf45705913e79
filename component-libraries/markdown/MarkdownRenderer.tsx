import Markdown, { MarkdownIt } from 'react-native-markdown-display';
import type { Fonts } from '../props';

interface MarkdownProps {
  text?: string;
  _fonts?: Fonts;
}

// Every line break of the text stays one.
const parser = MarkdownIt({ breaks: true, linkify: true });

/** A long text with headings, lists and links. */
export function MarkdownRenderer({ text = '', _fonts }: MarkdownProps) {
  return (
    <Markdown
      markdownit={parser}
      style={{
        body: { fontFamily: _fonts?.body, fontSize: 15, lineHeight: 23, color: '#424242' },
        heading1: { fontFamily: _fonts?.heading, fontWeight: '500', fontSize: 24, lineHeight: 32 },
        heading2: { fontFamily: _fonts?.heading, fontWeight: '500', fontSize: 20, lineHeight: 28 },
        heading3: { fontFamily: _fonts?.heading, fontWeight: '500', fontSize: 17, lineHeight: 24 },
        link: { color: '#1a5fb4' },
        blockquote: { marginVertical: 8, paddingVertical: 4, backgroundColor: '#f5f5f5' },
        table: { marginVertical: 8, borderColor: '#e0e0e0' },
        tr: { borderColor: '#e0e0e0' },
      }}
    >
      {text}
    </Markdown>
  );
}
