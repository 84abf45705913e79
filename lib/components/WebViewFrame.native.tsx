/*
 * Shows the page at a given address inside the app, on a transparent ground that fills the room it
 * gets.
 */
import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import type { WebViewFrameProps } from './WebViewFrame';

export const WebViewFrame = ({ address }: WebViewFrameProps) => (
  <WebView source={{ uri: address }} nestedScrollEnabled style={styles.page} />
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'transparent' } });
