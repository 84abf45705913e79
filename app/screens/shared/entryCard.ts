import { back } from '../../builder/actions';
import { icon } from '../../builder/library';
import { at, image, inset, label, section, stack, type Part } from '../../builder/parts';
import { images } from '../../definition/images';

/** The way back and the logo over a card: how signing up and logging in look. */
export const entryCard = (title: string, parts: Part[]): Part[] => [
  icon('back', at(8, 28, 48, 48), 'arrow-back-ios', back(), { iconColor: '@secondary' }),
  image('logo', at(95, 104, 200, 56), images.logoLight, { imageResize: 'contain' }),
  section(
    'card',
    { ...inset(480), y: 200 },
    { backgroundColor: '@secondary', borderRadius: 18 },
    stack(28, 16, [
      label('title', at(24, 0, 310, 34), title, {
        fontFamily: '@heading',
        fontSize: 25,
        fontWeight: '700',
        textAlignment: 'center',
      }),
      ...parts,
    ]),
  ),
];
