/*
 * Lays out a back icon, a logo and a card that grows with the parts it is given, all at fixed
 * places from the top.
 */
import { back } from '../../builder/actions';
import { icon } from '../../builder/library';
import { at, getEnd, image, label, section, stack, type Part } from '../../builder/parts';
import { centred, fonts } from '../../builder/theme';
import { images } from '../../definition/images';

/** The way back and the logo over a card: how signing up and logging in look. */
export function entryCard(title: string, parts: Part[]): Part[] {
  // Stacked before the card is made, since its height is taken from here: content that ends at 300
  // gives a card of 316.
  const content = stack(28, 16, [
    label('title', at(24, 0, 310, 35), title, { ...fonts.heading, ...centred, fontSize: 25 }),
    ...parts,
  ]);
  const look = { backgroundColor: '@secondary', borderRadius: 18 };
  return [
    icon('back', at(8, 36, 48, 48), 'arrow-back', back(), { iconColor: '@secondary' }),
    image('logo', at(64, 40, 262, 40), images.logoLight, { imageResize: 'contain' }),
    section('card', at(16, 128, 358, getEnd(content) + 16), look, content),
  ];
}
