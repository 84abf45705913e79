import type { Phone } from './journey';

type Hand = Omit<Phone, 'page'>;

/** Somebody whom the demo shop does not know. */
export const nora = { email: 'nora@example.com', password: 'a new secret' };

/** Signs in on the first page of the definition in `e2e/actions`. */
async function enter(phone: Hand, { email, password }: typeof nora, button: string) {
  await phone.open('welcome');
  await phone.type('Email', email);
  await phone.type('Password', password);
  await phone.tap(button);
  await phone.see(`Email: ${email}`);
}

export const signUp = (phone: Hand) => enter(phone, nora, 'Sign up');

export const logIn = (phone: Hand, account: typeof nora) => enter(phone, account, 'Log in');

/** Logs in to the shop itself, which then shows the account. */
export async function logInToShop(phone: Hand, { email, password }: typeof nora) {
  await phone.open('welcomeLogIn');
  await phone.type('Email', email);
  await phone.type('Password', password);
  await phone.tap('LOGIN');
  await phone.see('Settings');
}
