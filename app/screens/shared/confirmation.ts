import { at, image, inset, label, lower, stack, type Part } from '../../builder/parts';
import { centred, fonts } from '../../builder/theme';
import type { Content } from '../../builder/values';
import { images } from '../../definition/images';

export interface ConfirmationSettings {
  /** A line above the title. */
  lead?: Content;
  title: Content;
  text: Content;
  picture?: string;
}

const lowerFirst = (distance: number, parts: Part[]): Part[] =>
  parts.map((part, index) => (index ? part : lower(distance, part)));

/** The body of a page that says that something is done. Its buttons follow below the text. */
export const confirmation = (
  { lead, title, text, picture = images.checkMark }: ConfirmationSettings,
  ...more: Part[]
): Part[] =>
  stack(160, 12, [
    image('picture', at(125, 0, 140, 140), picture, { imageResize: 'contain' }),
    ...lowerFirst(12, [
      ...(lead ? [label('lead', inset(22, 32), lead, { ...fonts.body, ...centred })] : []),
      label('title', inset(34), title, { ...fonts.heading, ...centred, fontSize: 24 }),
      label('text', inset(42, 32), text, { ...fonts.body, ...centred }),
    ]),
    ...lowerFirst(20, more),
  ]);
