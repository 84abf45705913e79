/*
 * Chooses how a section is drawn by its background style, handing changed copies of the attributes
 * to the picture or the plain section. The object passed in stays as it was.
 */
import { backgroundStyle, borderStyles } from '../platformConstants';
import type { SectionObject } from '../types';
import { ImageView } from './media/ImageView';
import type { ObjectProps } from './ObjectProps';
import { Section } from './Section';

/** A section that lays out other objects: on a picture, or without any look of its own. */
export function LayoutSection(props: ObjectProps<SectionObject>) {
  const { object } = props;
  const { attributes } = object;
  if (attributes.backgroundStyle === backgroundStyle.IMAGE) {
    const box = { ...attributes, backgroundStyle: backgroundStyle.COLOR };
    return <ImageView {...props} object={{ ...object, attributes: box }} />;
  }
  if (attributes.backgroundStyle === backgroundStyle.NONE) {
    const box = { ...attributes, borderStyle: borderStyles.NONE, shadow: undefined };
    return <Section {...props} object={{ ...object, attributes: box }} />;
  }
  // Colour, and any style not handled above, keeps its border and shadow.
  return <Section {...props} />;
}
