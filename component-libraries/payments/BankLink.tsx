/*
 * Loads the service's script into the page and lets it draw the bank dialogue, so the component
 * itself renders nothing. Mounting starts the download early; when isOpen turns true, the effect
 * waits for the same promise, creates a handler and opens it. The handler's callbacks pass the
 * picked account, errors and the exit on to the props.
 */
import { useEffect, useEffectEvent } from 'react';
import { getLinkError, type BankLinkProps, type LinkMetadata } from './linkMessages';
import { endpoints, linkEnvironment } from './settings';

interface LinkScript {
  create(settings: object): { open(): void; destroy?(): void };
}

let loading: Promise<LinkScript> | undefined;

function importPlaidScript(): Promise<LinkScript> {
  // Callers share one promise, so the tag is added once; a failure clears it, and the next call
  // tries again with a new tag.
  loading ??= new Promise((resolve, reject) => {
    const script = Object.assign(document.createElement('script'), {
      src: endpoints.linkScriptURL,
    });
    script.onload = () => resolve((window as unknown as { Plaid: LinkScript }).Plaid);
    script.onerror = () => {
      loading = undefined;
      script.remove();
      reject(new Error('The link script has not come.'));
    };
    document.head.append(script);
  });
  return loading;
}

/** Lets the user pick a bank account. In a browser the service's own script draws the dialogue. */
export function BankLink({
  isOpen,
  publicKey,
  clientName,
  onLinked,
  onError,
  onExit,
}: BankLinkProps) {
  useEffect(() => void importPlaidScript().catch(() => undefined), []);

  // As an effect event it reads the props of the latest render, though the opening effect depends
  // on isOpen alone.
  const create = useEffectEvent((script: LinkScript) =>
    script.create({
      env: linkEnvironment,
      clientName,
      key: publicKey,
      product: ['auth'],
      selectAccount: true,
      onSuccess: (token: string, metadata?: LinkMetadata) =>
        onLinked({ ...metadata, public_token: token }),
      onEvent(_: string, metadata?: LinkMetadata) {
        const error = getLinkError(metadata);
        if (error) onError(error);
      },
      onExit,
    }),
  );
  const fail = useEffectEvent(() => {
    onError('Your bank cannot be reached right now. Please try again.');
    onExit();
  });

  useEffect(() => {
    if (!isOpen) return undefined;
    const opening = importPlaidScript().then((script) => {
      const handler = create(script);
      handler.open();
      return handler;
    });
    opening.catch(() => fail());
    // Chained to the promise, the cleanup also reaches a handler that is created only after
    // closing.
    return () =>
      void opening.then(
        (handler) => handler.destroy?.(),
        () => undefined,
      );
  }, [isOpen]);
  return null;
}
