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
        heading1: { fontFamily: _fonts?.heading, fontSize: 24, lineHeight: 32 },
        heading2: { fontFamily: _fonts?.heading, fontSize: 20, lineHeight: 28 },
        heading3: { fontFamily: _fonts?.heading, fontSize: 17, lineHeight: 24 },
        link: { color: '#1a5fb4' },
      }}
    >
      {text}
    </Markdown>
  );
}
