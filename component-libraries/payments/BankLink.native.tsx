import { getLinkError, type BankLinkProps } from './linkMessages';
import { PlaidAuthenticator, type LinkMessage } from './PlaidAuthenticator';
import { linkEnvironment } from './settings';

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
        {...{ publicKey, clientName, onMessage }}
        env={linkEnvironment}
        product="auth"
        selectAccount
        style={{ flex: 0, height: 500 }}
      />
    )
  );
}
