import { lazy, Suspense } from 'react';
import { Linking, ScrollView, StyleSheet, View } from 'react-native';
import type { LibraryProps, Switch } from '../props';
import { useSize } from '../shared/useSize';

interface HtmlProps extends Partial<Pick<LibraryProps, '_width'>> {
  htmlContent?: string;
  fontSize?: number;
  fontColor?: string;
  /** Names of tags to leave out, separated by commas. */
  ignoreTags?: string;
  /** The content scrolls in its own box. */
  scrollingView?: Switch;
}

// A quarter of the app's code, and hardly ever needed: browsers load it when it is.
const RenderHtml = lazy(() => import('react-native-render-html'));

/** Tags that are never drawn: other pages inside the page. */
const ignoredTags = ['iframe'];

/** The names in a list of tags. */
const splitTags = (tags: string): string[] =>
  tags
    .split(',')
    .map((tag) => tag.trim())
    .filter(Boolean);

/** A piece of HTML, drawn as native texts and pictures. */
export function QuenbriskHTMLRenderer(props: HtmlProps) {
  const { htmlContent = '', fontSize, fontColor, ignoreTags = '', scrollingView } = props;
  // Pictures are no wider than this.
  const { width, measured } = useSize({ width: props._width ?? 390, height: 0 });
  const content = (
    <View {...measured}>
      <Suspense>
        <RenderHtml
          source={{ html: htmlContent }}
          contentWidth={width}
          baseStyle={{ color: fontColor, fontSize }}
          ignoredDomTags={[...ignoredTags, ...splitTags(ignoreTags)]}
          renderersProps={{ a: { onPress: (_, href) => void Linking.openURL(href) } }}
        />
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
