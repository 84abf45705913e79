/*
 * Shows the page in the phone's web view, where an empty address becomes about:blank and the title
 * serves as the accessibility label.
 */
import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import type { WebViewFrameProps } from './WebViewFrame';

export const WebViewFrame = ({ address, title }: WebViewFrameProps) => (
  <WebView
    source={{ uri: address || 'about:blank' }}
    aria-label={title}
    nestedScrollEnabled
    style={styles.page}
  />
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'transparent' } });
