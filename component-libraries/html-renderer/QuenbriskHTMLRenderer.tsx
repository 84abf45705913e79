import { Suspense, useMemo } from 'react';
import { Linking, ScrollView, StyleSheet, View } from 'react-native';
import type { LibraryProps, Switch } from '../props';
import { useSize } from '../shared/useSize';
import { RenderHtml } from './RenderHtml';

interface HtmlProps extends Partial<Pick<LibraryProps, '_width'>> {
  htmlContent?: string;
  fontSize?: number;
  fontColor?: string;
  /** Names of tags to leave out, separated by commas. */
  ignoreTags?: string;
  /** The content scrolls in its own box. */
  scrollingView?: Switch;
}

/** Tags that are never drawn: other pages inside the page. */
const ignoredTags = ['iframe'];

/** The names in a list of tags. */
const splitTags = (tags: string): string[] =>
  tags
    .split(',')
    .map((tag) => tag.trim())
    .filter(Boolean);

/** An address that no app on the phone opens leads nowhere. */
const openLink = (_: unknown, href: string) => void Linking.openURL(href).catch(() => undefined);

const behaviour = {
  renderersProps: { a: { onPress: openLink } },
  // On phones the renderer's own defaults get lost, and all tags would look the same.
  enableUserAgentStyles: true,
  enableCSSInlineProcessing: true,
};

/** A piece of HTML, drawn as native texts and pictures. */
export function QuenbriskHTMLRenderer(props: HtmlProps) {
  const { htmlContent = '', fontSize, fontColor, ignoreTags = '', scrollingView } = props;
  // Pictures are no wider than this.
  const { width, measured } = useSize({ width: props._width ?? 390, height: 0 });
  // Each new one of these has the whole text read again.
  const settings = useMemo(
    () => ({
      source: { html: htmlContent },
      baseStyle: { color: fontColor, fontSize },
      ignoredDomTags: [...ignoredTags, ...splitTags(ignoreTags)],
    }),
    [htmlContent, fontColor, fontSize, ignoreTags],
  );
  const content = (
    <View {...measured}>
      <Suspense>
        <RenderHtml {...behaviour} {...settings} contentWidth={width} />
      </Suspense>
    </View>
  );
  return scrollingView ? (
    <ScrollView nestedScrollEnabled contentContainerStyle={styles.scrolling}>
      {content}
    </ScrollView>
  ) : (
    <View style={styles.fixed}>{content}</View>
  );
}

const styles = StyleSheet.create({
  scrolling: { flexGrow: 1 },
  fixed: { backgroundColor: '#f0f0f0' },
});
