import type { Tap } from '../../builder/actions';
import { isEmpty, isNotEmpty } from '../../builder/conditions';
import { at, group, image, label, showIf, type Box, type Part } from '../../builder/parts';
import { colors, fonts } from '../../builder/theme';
import {
  fieldOf,
  isRead,
  onlyIf,
  withPlaceholder,
  type Content,
  type Read,
} from '../../builder/values';
import { images } from '../../definition/images';
import { users } from '../../definition/tables/users';

/** What people are called: by their user name or, as signing up asks for none, by the full name. */
export function nameOf(person: Read): (string | Read)[] {
  const username = fieldOf(person, users.username);
  return [username, onlyIf(isEmpty(username), fieldOf(person, users.fullName))];
}

/** The full name beside it, unless that stands there already. */
export const fullNameOf = (person: Read): Read =>
  onlyIf(isNotEmpty(fieldOf(person, users.username)), fieldOf(person, users.fullName));

/** Somebody's picture in a circle; a figure stands in for one who has none. */
export const portrait = (name: string, box: Box, picture: Read, tap?: Tap): Part =>
  image(
    name,
    box,
    withPlaceholder(picture, images.avatarPlaceholder),
    {
      borderRadius: box.width / 2,
      backgroundColor: colors.surface,
      ...(tap && { accessibilityLabel: 'Open profile' }),
    },
    tap,
  );

export interface Person {
  picture: Read;
  name: Content;
  /** A second line: the full name, a date, the last message. */
  detail?: Content;
  tap?: Tap;
}

/** A picture as high as the box, at most 48 points, with the name beside it. */
export function personRow(name: string, box: Box, person: Person): Part {
  const { picture, detail, tap } = person;
  const size = Math.min(48, box.height - 4);
  const middle = box.height / 2;
  const textAt = (y: number, height: number) => at(size + 12, y, box.width - size - 12, height);
  const nameAt = (place: string, y: number) =>
    label(place, textAt(y, 21), person.name, { ...fonts.strong, maxLines: 1 });
  const [alone, above] = [nameAt('alone', middle - 10), nameAt('name', middle - 20)];
  const second =
    detail && label('detail', textAt(middle + 1, 18), detail, { ...fonts.caption, maxLines: 1 });
  // A date is always there, but not everybody has a second name.
  const mayBeMissing = isRead(detail) && !detail.format;
  const texts = [
    ...(second ? [mayBeMissing ? showIf(isNotEmpty(detail), above) : above, second] : [alone]),
    ...(mayBeMissing ? [showIf(isEmpty(detail), alone)] : []),
  ];
  const row = group(
    name,
    box,
    [portrait('picture', at(0, middle - size / 2, size, size), picture), ...texts],
    tap,
  );
  return { ...row, responsivity: { horizontalScaling: 'SCALES_WITH_PARENT' } };
}
