/**
 * Builds the HTML pages and the browser script for linking a bank account and for onboarding, all
 * in one frame of markup. The script puts the link page into an iframe; a button there posts its
 * action and metadata as JSON to the parent. The script heeds messages from its own frame alone,
 * removes the frame, and then calls `onSuccess` or `onExit`. Titles and bodies go in as they are,
 * so they must be finished HTML.
 */
const page = (title: string, body: string) => `<!doctype html>
<html lang="en">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>
  body { background: #fff; font: 16px system-ui, sans-serif; margin: 48px 24px; text-align: center }
  button { font: inherit; margin: 4px; padding: 12px 24px; min-width: 120px; background: none; border: 1px solid; border-radius: 8px }
</style>
<h1>${title}</h1>
<p>This is a stand-in. No money moves.</p>
${body}`;

/**
 * Has the shape of a ledger source without its id, so it can be turned into a token directly.
 * These last digits are not the ones the ledger declines.
 */
export const BANK = { bank_name: 'Demo Bank', last4: '6789' };

/** Where a bank account is picked. It posts to the page around it, which in a web view is itself. */
export const getLinkPage = (token: string) =>
  page(
    BANK.bank_name,
    `<script>
      const post = (action, more) => parent.postMessage(JSON.stringify({ action, ...more }), '*');
      const metadata = { public_token: '${token}', account_id: '1', institution: { name: '${BANK.bank_name}' } };
    </script>
    <button onclick="post('link::connected', { metadata })">Connect</button>
    <button onclick="post('link::exit', { eventName: 'EXIT', metadata: {} })">Exit</button>`,
  );

/** Shows that page over an app in a browser. */
export const linkScript = `{
  const address = new URL('link.html', document.currentScript.src);
  window.Plaid = {
    create({ onSuccess, onExit }) {
      const frame = Object.assign(document.createElement('iframe'), { src: address, title: 'Link a bank account' });
      frame.style = 'position: fixed; inset: 0; width: 100%; height: 100%; border: 0; z-index: 9999';
      function listen({ source, data }) {
        if (source !== frame.contentWindow) return;
        const { action, metadata } = JSON.parse(data);
        destroy();
        if (action.endsWith('connected')) onSuccess(metadata.public_token, metadata);
        else onExit();
      }
      function destroy() {
        frame.remove();
        removeEventListener('message', listen);
      }
      function open() {
        addEventListener('message', listen);
        document.body.append(frame);
      }
      return { open, destroy };
    },
  };
}`;

/**
 * The form names no action, so it posts to the address it was loaded from, which holds the
 * namespace of the waiting channel.
 */
export const onboardingPage = page(
  'Connect your account',
  '<form method="post"><button name="answer" value="yes">Connect</button><button name="answer" value="no">Refuse</button></form>',
);

export const closingPage = page('Done', '<p>You can go back to the app.</p>');
