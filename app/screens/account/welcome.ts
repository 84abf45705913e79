import { go } from '../../builder/actions';
import { button } from '../../builder/library';
import { at, group, image, inset, section, stack, wide } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { images } from '../../definition/images';

/** The way in: sign up, log in, or look around as a guest. */
export const welcome = screen('welcome', {
  statusBar: 'hidden',
  backdrop: [image('photo', at(0, 0, 390, 844), images.welcomePhoto)],
  footer: [
    group('foot', wide(320), [
      section('panel', inset(304), { backgroundColor: '@background', borderRadius: 24 }, [
        image('logo', at(79, 32, 200, 48), images.logoDark, { imageResize: 'contain' }),
        ...stack(112, 8, [
          button('signUp', at(24, 0, 310, 48), 'Sign up', go('signUp')),
          button('logIn', at(8, 0, 342, 48), 'Already have an account?', go('welcomeLogIn'), {
            type: 'text',
          }),
          button('guest', at(8, 0, 342, 48), 'continue as a guest', go('home', 'none'), {
            type: 'text',
          }),
        ]),
      ]),
    ]),
  ],
});
