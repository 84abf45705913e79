import { journey } from './testing/journey';

journey(
  'somebody logs out, looks around, and changes their picture',
  async ({ page, ...phone }, { account }) => {
    const logIn = async (password: string) => {
      await phone.type('Email', account.email);
      await phone.type('Password', password);
      await phone.tap('LOGIN');
    };
    await phone.open('welcomeLogIn');
    await logIn(account.password);
    await phone.tap('Settings');
    await phone.tap('Sign Out');
    await phone.see('Shop by Category');
    await phone.tap('Cart');
    await phone.see('Log in or create an account to fill your cart.');
    await phone.tap('Log in');

    await logIn('a guess');
    await phone.see('Wrong email or password. Please try again.');
    await phone.tap('OK');
    await logIn(account.password);

    await phone.tap('Settings');
    await phone.tap('EDIT PROFILE');
    await phone.type('Name', 'Mia L.');
    const chooser = page.waitForEvent('filechooser');
    await phone.tap('Profile Picture: Change Photo');
    const upload = page.waitForResponse(/\/uploads/);
    await (await chooser).setFiles('app/images/launcher/icon.png');
    const { url } = (await (await upload).json()) as { url: string };
    await phone.tap('Update profile');
    await phone.see('Account Settings');
    await phone.see('Mia L.');
    await page.getByLabel('Edit profile').locator(`img[src*="${url}"]`).waitFor();
  },
);
