/*
 * Runs the payment components against a payments server that lives in the adapter of the HTTP
 * client, so form encoding, idempotency keys and kept payments are tested as they run in the app.
 * `serve` sets the answers and records what was sent, `host` gives the props of a signed-in user,
 * and `tap` presses a button once the screen is at rest. Tests tell a repeated payment from a new
 * one by counting distinct keys. The answers are looked up at each request, so a test can change
 * them halfway through.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AxiosError, type AxiosResponse } from 'axios';
import { Stripe, StripeACH, StripeSubscription } from './components';
import { http } from './protocol';
import { endpoints } from './settings';
import { describeNextBill } from './StripeSubscription';

// Each new payment needs an id of its own here: with a fixed one, every payment would look like a
// repetition and `keys.size` would stay at 1.
jest.mock('expo-crypto', () => ({ randomUUID: () => String(Math.random()) }));

/** A payments server that answers by the end of an address; a number is the status of a failure. */
function serve(more: Record<string, object | number> = {}) {
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(console, 'info').mockImplementation();
  // The first entry whose name ends the address wins. `pymt` stands for both card and bank
  // payments, and a name in `more` replaces the default of the same name.
  const answers: Record<string, object | number> = {
    'stripestatus/app': { publishable_key: 'pk' },
    'plaid/app': { plaid_client_id: 'client', plaid_public_key: 'public' },
    tokens: { id: 'tok' },
    strpbankaccounttoken: { bankAccountToken: 'btok' },
    pymt: { stripe_customer_id: 'cus' },
    ...more,
  };
  const payments: string[] = [];
  const keys = new Set<unknown>();
  // An address without an entry gets 404, which the customer look-up reads as a customer who does
  // not exist, not as a failed look-up.
  http.defaults.adapter = async (config) => {
    const data = Object.entries(answers).find(([end]) => config.url?.endsWith(end))?.[1] ?? 404;
    // Recorded before the answer is given, so payments that fail are counted too. The set ignores
    // a key that is sent again, while `payments` lists every request.
    if (config.url?.endsWith('pymt')) {
      payments.push(config.data);
      keys.add(config.headers['Idempotency-Key']);
    }
    const response = {
      data,
      status: typeof data === 'number' ? data : 200,
      config,
    } as AxiosResponse;
    // An adapter has to reject bad statuses itself. The response goes into the error because
    // `getAnswer` reads the status there; without it, every failure would pass for a missing
    // answer.
    if (response.status === 200) return response;
    throw new AxiosError('Failed', undefined, config, undefined, response);
  };
  return { answers, payments, keys };
}

/**
 * Real time inside `act` lets the chain of look-up, storage and payment promises end, and their
 * state updates be drawn, before anything is checked.
 */
const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 20)));
/**
 * What is stored decides the case: undefined is a user without a customer, null is one whose
 * values cannot be read or a guest, and a text is the customer's id.
 */
const host = (stored?: string | null) => ({
  appId: 'app',
  _getUserValue: async () => stored,
  _setUserValue: jest.fn(),
  amount: 19.999999,
  currency: 'usd',
});

async function tap(name: string) {
  // The key and the customer are looked up after the first drawing, so the button may not be ready
  // before this.
  await settle();
  fireEvent.press(screen.getByRole('button', { name }));
  await settle();
}

test('no value can add a field to a payment, and a failure after it changes nothing', async () => {
  const { payments } = serve();
  const props = {
    ...host(),
    chargedescription: { charge_description: 'Coat & hat' },
    userinfoemail: { user_info_email: 'a+b@x.org &amount=1' },
    paybuttonbutton: { onSuccess: () => Promise.reject(new Error('Lost')) },
  };
  render(<Stripe {...props} />);
  fireEvent.changeText(await screen.findByLabelText('Card Number'), '4242 4242 4242 4343');
  await tap('Pay');
  // The whole list is compared, so a second request would fail the test as well. In the e-mail
  // address the space is dropped and `&amount=1` arrives encoded, as part of the value; the amount
  // 19.999999 is sent as 20.
  expect(payments).toEqual([
    'amount=20&currency=usd&app_id=app&statement_descriptor=Coathat&receipt_email=a%2Bb%40x.org%26amount%3D1&stripeToken=tok',
  ]);
  expect(screen.getByText('•••• •••• •••• 4343 charged $20.00')).toBeVisible();
  expect(props._setUserValue).toHaveBeenCalledWith('stripeCustomerId', 'cus');
});

const testMode = (key: string) => ({
  advanced: { enabled: true, test_mode_public_token: 'pk_test_1', test_mode_private_key: key },
});

// The last three rows differ in why the customer is in doubt: null without a user id means a
// guest, who is told to log in; a stored id whose look-up gets 500, or null for user 7, means that
// a subscription may exist already.
test.each([
  [/no amount/, <Stripe key="" {...host()} amount={0.001} />],
  [/sk_test_/, <Stripe key="" {...host()} {...testMode('sk_live_1')} />],
  [/no plan/, <StripeSubscription key="" {...host()} />],
  [/log in/, <StripeSubscription key="" {...host(null)} planId="plan" />],
  [/whether you are subscribed/, <StripeSubscription key="" {...host('cus')} planId="plan" />],
  [
    /whether you are subscribed/,
    <StripeSubscription key="" {...host(null)} _getUserId={() => 7} planId="plan" />,
  ],
])('nothing is paid where the user is told %s', async (told, component) => {
  const { payments } = serve({ 'customers/app/cus': 500 });
  render(component);
  await tap(component.type === Stripe ? 'Pay' : 'Start Subscription');
  expect(screen.getByText(told)).toBeVisible();
  expect(payments).toEqual([]);
});

test('a test payment leaves the real customer alone', async () => {
  const { payments } = serve();
  // Test mode starts with an empty customer and looks nothing up, so `cus_real` is neither sent
  // nor replaced. The unknown currency must not keep the receipt from being shown.
  const props = { ...host('cus_real'), ...testMode('sk_test_1'), currency: 'none such' };
  render(<Stripe {...props} />);
  await tap('Pay');
  expect(payments[0]).toMatch(/&testModePrivateKey=sk_test_1$/);
  expect(screen.getByText('Payment Successful!')).toBeVisible();
  expect(props._setUserValue).not.toHaveBeenCalled();
});

// After a 500 the stored id is still used and the customer in the answer is kept, hence one call.
// With null there is no id to go by: the card token pays, and the new customer is not kept, as it
// could displace an existing one.
test.each([
  ['cus_real', /&stripeCustomerId=cus_real$/, 1],
  [null, /&stripeToken=tok$/, 0],
])('a failed look-up of the customer %s makes no other one theirs', async (id, sent, kept) => {
  const { payments } = serve({ 'customers/app/cus_real': 500 });
  const props = host(id);
  render(<Stripe {...props} />);
  await tap('Pay');
  expect(payments[0]).toMatch(sent);
  expect(props._setUserValue).toHaveBeenCalledTimes(kept);
});

test('a payment without an answer is repeated on the next visit, by nobody else and for nothing else', async () => {
  const { answers, payments, keys } = serve({ pymt: 504 });
  const props = { ...host(), _getUserId: () => 7 };
  // Unmounting drops the component's state, so a payment can reach the next visit only through
  // AsyncStorage.
  async function visit(more: object = {}) {
    render(<Stripe {...props} {...more} />);
    await tap('Pay');
    screen.unmount();
    return keys.size;
  }
  await visit();
  expect(await visit()).toBe(1);
  expect(payments[1]).toBe(payments[0]);
  // Amount, user and test mode are all part of the purpose under which a payment is kept, so each
  // change finds nothing to repeat and adds a key: 2, 3, 4.
  expect(await visit({ amount: 5 })).toBe(2);
  expect(await visit({ _getUserId: () => 8 })).toBe(3);
  expect(await visit(testMode('sk_test_1'))).toBe(4);
  const names = await AsyncStorage.getAllKeys();
  const saved = await Promise.all(names.map((name) => AsyncStorage.getItem(name)));
  expect(saved.join()).not.toContain('sk_test_1');
  // Refused for good, as with a card that has expired: the next tap pays anew.
  answers.pymt = 402;
  // This visit still sends the first payment, with its old key, so the count stays at 4. The 402
  // is a real answer and makes the app forget that payment.
  expect(await visit()).toBe(4);
  answers.pymt = { stripe_customer_id: 'cus' };
  expect(await visit()).toBe(5);
  // Success forgets the payment too, so paying the same amount once more is a new payment.
  expect(await visit()).toBe(6);
});

describe('a subscription', () => {
  const subscribed = { subscriptions: { data: [{}] } };
  const running = { pymt: { stripe_customer_id: 'cus', customer: subscribed } };

  test('begins once the account knows of it: the tap after a failure charges nothing more', async () => {
    const { keys } = serve(running);
    const props = host();
    // Only the first attempt to keep the customer fails. The server has been paid by then, so the
    // second tap has to send the same key.
    props._setUserValue.mockRejectedValueOnce(new Error('Lost'));
    render(<StripeSubscription {...props} planId="plan" />);
    await tap('Start Subscription');
    expect(screen.getByText(/could not add this to your account/)).toBeVisible();
    await tap('Start Subscription');
    expect(screen.getByText('You Are Subscribed!')).toBeVisible();
    expect(keys.size).toBe(1);
  });

  test('goes on until the server tells that it has been stopped', async () => {
    const { answers } = serve({ ...running, 'customers/app/cus': subscribed, subscription: {} });
    render(<StripeSubscription {...host('cus')} planId="plan" />);
    await tap('Subscription Settings');
    await tap('Stop Subscription');
    expect(screen.queryByText('You have been unsubscribed.')).toBeNull();
    // An answer without a customer, as before, proves nothing; one whose customer has no
    // subscriptions does.
    answers.subscription = { customer: {} };
    await tap('Stop Subscription');
    expect(screen.getByText('You have been unsubscribed.')).toBeVisible();
  });

  test('that is started anew is no repetition of a change that got no answer', async () => {
    const stopped = { customer: {} };
    const { answers, keys } = serve({
      'customers/app/cus': subscribed,
      subscription: stopped,
      pymt: 504,
    });
    render(<StripeSubscription {...host('cus')} planId="plan" />);
    await tap('Subscription Settings');
    // This change gets 504. Requests made while a subscription runs are not kept for repetition,
    // so the later start has a key of its own: two in all.
    await tap('UPDATE');
    await tap('Stop Subscription');
    await tap('Back to Settings');
    answers.pymt = running.pymt;
    await tap('Start Subscription');
    expect(keys.size).toBe(2);
  });
});

const connected = JSON.stringify({ action: 'link::connected', metadata: { public_token: 'a' } });

async function post(data: string, url = endpoints.linkPageURL) {
  fireEvent(screen.UNSAFE_getByType('WebView' as never), 'message', { nativeEvent: { url, data } });
  await settle();
}

test('another account than the one that was kept pays for a new customer', async () => {
  const kept = { sources: { data: [{ id: 'ba', bank_name: 'Old Bank', last4: '6789' }] } };
  const { payments } = serve({ 'customers/app/cus_old': kept });
  render(<StripeACH {...host('cus_old')} />);
  await tap('Change Account');
  await tap('Connect bank account');
  await post(connected);
  await tap('Pay');
  // The id is sent but empty, so the new bank account is not tied to `cus_old`.
  expect(payments[0]).toMatch(/&stripe_bank_account_token=btok&stripeCustomerId=(&|$)/);
});

test('only the link page links an account, and a failed exchange leaves none to pay', async () => {
  const { answers } = serve();
  render(<StripeACH {...host()} />);
  await tap('Connect bank account');
  // These are a text that parses to no object, one that does not parse, and an action that is no
  // text.
  for (const junk of ['null', '{', '{"action":1}']) await post(junk);
  await post(connected, 'https://bank.example/');
  await post(connected);
  expect(screen.getByText('Your bank account')).toBeVisible();

  // An account is linked already at this point; when the exchange of the next one fails, the
  // earlier one must not stay payable.
  answers.strpbankaccounttoken = 400;
  await tap('Change');
  await post(connected);
  expect(screen.getByText('Invalid plaid detail')).toBeVisible();
  expect(screen.queryByRole('button', { name: 'Pay' })).toBeNull();
});

// The subscription has no end of its period and the customer no invoice amount, so the sentence
// names neither.
test('the next bill is told as far as it is known', () => {
  expect(describeNextBill({ subscriptions: { data: [{}] } })).toBe(
    'Your next bill will be automatically charged',
  );
});
