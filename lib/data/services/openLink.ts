import { openBrowserAsync } from 'expo-web-browser';
import { Linking, Platform } from 'react-native';
import { describeFailure } from '../protocol/failures';
import { normalizeURL } from '../protocol/urls';
import { showAlert } from './alert';

/** Opens an address: web pages inside the app, all others in the app that knows them. */
export async function openLink(address: string, useSystemBrowser = false): Promise<void> {
  const url = normalizeURL(address);
  const isInApp = Platform.OS !== 'web' && /^https?:\/\//.test(url) && !useSystemBrowser;
  try {
    await (isInApp ? openBrowserAsync(url, { dismissButtonStyle: 'done' }) : Linking.openURL(url));
  } catch (failure) {
    console.warn('Could not open a link:', describeFailure(failure));
    showAlert({ title: 'Could not load link', message: url, buttons: [{ text: 'OK' }] });
  }
}
