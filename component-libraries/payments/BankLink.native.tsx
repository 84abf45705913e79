import { getLinkError, type BankLinkProps } from './linkMessages';
import { getOrigin, PlaidAuthenticator, type LinkMessage } from './PlaidAuthenticator';
import { linkEnvironment } from './settings';

/** Only whose page it is: its address holds keys. */
const logLoad = (line: string) => (event: { nativeEvent: { url: string } }) =>
  console.info(line, getOrigin(event.nativeEvent.url));

const onLoadStart = logLoad('onLoadStart:');
const onLoad = logLoad('onLoad:');
const onLoadEnd = logLoad('onLoadEnd:');

/** Lets the user pick a bank account, on the service's page in a web view. */
export function BankLink({
  isOpen,
  publicKey,
  clientName,
  onLinked,
  onError,
  onExit,
}: BankLinkProps) {
  function onMessage({ action, eventName, metadata }: LinkMessage) {
    const status = action.split(':').at(-1)?.toUpperCase();
    const error = eventName === 'EXIT' && getLinkError(metadata);
    if (error) onError(error);
    if (status === 'CONNECTED') onLinked(metadata ?? {});
    else if (status === 'EXIT') onExit();
  }
  return (
    isOpen && (
      <PlaidAuthenticator
        {...{ publicKey, clientName, onMessage, onLoadStart, onLoad, onLoadEnd }}
        env={linkEnvironment}
        product="auth"
        selectAccount
        style={{ flex: 0, height: 500 }}
      />
    )
  );
}
