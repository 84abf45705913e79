import { at, image, inset, label, lower, stack, type Part } from '../../builder/parts';
import { centred, fonts } from '../../builder/theme';
import type { Content } from '../../builder/values';
import { images } from '../../definition/images';

interface ConfirmationSettings {
  title: Content;
  text: Content;
  picture?: string;
}

/** The body of a page that says that something is done. Its buttons follow below the text. */
export const confirmation = (
  { title, text, picture = images.checkMark }: ConfirmationSettings,
  ...more: Part[]
): Part[] =>
  stack(160, 12, [
    image('picture', at(125, 0, 140, 140), picture, { imageResize: 'contain' }),
    lower(12, label('title', inset(34), title, { ...fonts.heading, ...centred, fontSize: 24 })),
    label('text', inset(42, 32), text, { ...fonts.body, ...centred }),
    ...more.map((part, index) => (index ? part : lower(20, part))),
  ]);
