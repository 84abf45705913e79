import { Linking, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import RenderHtml from 'react-native-render-html';
import type { Switch } from '../props';

interface HtmlProps {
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
export const splitTags = (tags: string): string[] =>
  tags
    .split(',')
    .map((tag) => tag.trim())
    .filter(Boolean);

/** A piece of HTML, drawn as native texts and pictures. */
export function QuenbriskHTMLRenderer(props: HtmlProps) {
  const { htmlContent = '', fontSize, fontColor, ignoreTags = '', scrollingView } = props;
  const { width } = useWindowDimensions();
  const content = (
    <RenderHtml
      source={{ html: htmlContent }}
      contentWidth={width}
      baseStyle={{ color: fontColor, fontSize }}
      ignoredDomTags={[...ignoredTags, ...splitTags(ignoreTags)]}
      renderersProps={{ a: { onPress: (_, href) => void Linking.openURL(href) } }}
    />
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
