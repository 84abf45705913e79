import { dismissBrowser, openBrowserAsync } from 'expo-web-browser';
import { Linking } from 'react-native';

/** Opens a page over the app, or in the phone's browser where that cannot be done. */
export function open(address: string): void {
  openBrowserAsync(address)
    .catch(() => Linking.openURL(address))
    .catch(() => undefined);
}

/** Android leaves the closing to the user. */
export function close(): void {
  Promise.resolve()
    .then(dismissBrowser)
    .catch(() => undefined);
}
