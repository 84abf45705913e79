import type { ScreenKey } from '../../app/screens/ids';
import type { Shop } from './demoShop';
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

/** Fills in the form of Sign Up. */
export async function introduce(phone: Hand, { email, password } = nora, name = 'Nora Lind') {
  await phone.type('Email', email);
  await phone.type('Password', password);
  await phone.type('Full Name', name);
}

/** Makes somebody an account in the shop and accepts the licence, which leads to Home. */
export async function signUpToShop(phone: Hand, account = nora, name?: string) {
  await phone.open('signUp');
  await introduce(phone, account, name);
  await phone.tap('SIGN UP');
  await phone.tap('I Agree');
  await phone.see('Shop by Category');
}

/** Enters the definition in `e2e/gallery` by its contents, as the demo shopper. */
export async function logInToGallery(phone: Hand, { account }: Shop) {
  await phone.open();
  await phone.tap('Log in');
  await phone.type('Email', account.email);
  await phone.type('Password', account.password);
  await phone.tap('Log in');
  await phone.see('Mia Laurent');
}

/** Opens one of its pages, as the demo shopper. */
export async function enterGallery(phone: Hand, shop: Shop, screen: ScreenKey) {
  await logInToGallery(phone, shop);
  await phone.open(screen);
}
