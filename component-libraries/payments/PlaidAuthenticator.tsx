/*
 * Shows the bank-linking page in a web view and turns what it posts into LinkMessage objects. The
 * props split three ways: some become the query of the page's address, onMessage and plaidRef are
 * wired by hand, and the rest go to the WebView. Messages pass readMessage first, which drops
 * those from another origin or without a text as action.
 */
import { stringify } from 'qs';
import type { Ref } from 'react';
import { WebView, type WebViewMessageEvent, type WebViewProps } from 'react-native-webview';
import type { LinkMetadata } from './linkMessages';
import { endpoints } from './settings';

export interface LinkMessage {
  action: string;
  eventName?: string;
  metadata?: LinkMetadata | null;
}

interface PlaidAuthenticatorProps extends Omit<WebViewProps, 'onMessage'> {
  publicKey: string;
  env: string;
  product: string;
  onMessage(message: LinkMessage): void;
  clientName?: string;
  selectAccount?: boolean;
  countryCodes?: string;
  token?: string;
  userEmail?: string;
  userLegalName?: string;
  webhook?: string;
  plaidRef?: Ref<WebView>;
}

/**
 * Redirects window.postMessage to the bridge that raises onMessage in the app.
 */
const HAND_OVER =
  'window.postMessage = (data) => window.ReactNativeWebView.postMessage(data); true;';

export const getOrigin = (address: string) => /^\w+:\/\/[^/?#]+/.exec(address)?.[0];

/** The message of an event, if it is one of the link page's own: a bank's page may be showing. */
function readMessage({ nativeEvent: { url, data } }: WebViewMessageEvent): LinkMessage | undefined {
  if (getOrigin(url) !== getOrigin(endpoints.linkPageURL)) return undefined;
  try {
    const message = JSON.parse(data) as LinkMessage;
    // A parsed null makes this line throw, and the catch then treats it like broken JSON.
    return typeof message.action === 'string' ? message : undefined;
  } catch {
    return undefined;
  }
}

/** The bank-linking page in a web view. */
export function PlaidAuthenticator(props: PlaidAuthenticatorProps) {
  const {
    publicKey: key,
    env,
    product,
    clientName = '',
    selectAccount,
    onMessage,
    plaidRef,
    ...rest
  } = props;
  const { countryCodes, token, userEmail, userLegalName, webhook, ...view } = rest;
  // qs leaves out undefined values, so optional settings that are not given add nothing to the
  // address.
  const query = stringify({
    ...{
      key,
      apiVersion: 'v2',
      env,
      product,
      clientName,
      isWebView: true,
      isMobile: true,
      selectAccount,
    },
    ...{ countryCodes, token, userEmail, userLegalName, webhook },
  });
  // The caller's view props are spread first, so source, the injected script and onMessage win
  // over them.
  return (
    <WebView
      {...view}
      ref={plaidRef}
      source={{ uri: `${endpoints.linkPageURL}?${query}` }}
      injectedJavaScript={HAND_OVER}
      nestedScrollEnabled
      onMessage={(event) => {
        const message = readMessage(event);
        if (message) onMessage(message);
      }}
    />
  );
}
