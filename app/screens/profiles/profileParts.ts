import { go, type Tap } from '../../builder/actions';
import { equals, isMore, isNotEmpty } from '../../builder/conditions';
import { count, listed } from '../../builder/lists';
import {
  at,
  CANVAS_WIDTH,
  column,
  expectIf,
  group,
  image,
  inset,
  label,
  list,
  section,
  showIf,
  wide,
  type Part,
} from '../../builder/parts';
import { cardStyle, centred, colors, fonts } from '../../builder/theme';
import { row, type Content, type Read } from '../../builder/values';
import { users } from '../../definition/tables/users';
import { portrait } from '../shared/people';
import { newestFirst, postGrid } from '../shared/posts';

/** Reads the signed-in user, or the one of the route. */
type Reader = typeof row;

/** A round picture in the middle of the page. */
export const centredPortrait = (picture: Read, size = 85, y = 0): Part => ({
  ...portrait('picture', at((CANVAS_WIDTH - size) / 2, y, size, size), picture),
  responsivity: { horizontalScaling: 'FIXED', horizontalPositioning: 'CENTER' },
});

/** The banner, with the picture across its lower edge. Further parts stand beside the picture. */
export const cover = (read: Reader, ...more: Part[]): Part =>
  group('cover', wide(195), [
    image('banner', wide(162), read(users.bannerPhoto), { backgroundColor: colors.surface }),
    centredPortrait(read(users.profilePicture), 85, 110),
    ...more,
  ]);

export const nameLine = (name: Read): Part =>
  label('name', inset(25, 64), name, { ...fonts.title, ...centred });

export const smallLine = (name: string, text: Read): Part =>
  label(name, inset(20, 32), text, { ...fonts.note, ...centred });

/** The name in full, which the bar at the top would cut, and what people say of themselves. */
export const aboutPerson = (read: Reader): Part =>
  column('names', 2, [
    nameLine(read(users.fullName)),
    expectIf(isNotEmpty(read(users.bio)), smallLine('bio', read(users.bio))),
  ]);

export type Figure = [caption: string, value: Content, tap?: Tap];

/** Numbers side by side, each over its word. */
export function figures(...shown: Figure[]): Part {
  const width = 358 / shown.length;
  return section(
    'figures',
    inset(68),
    cardStyle,
    shown.map(([caption, value, tap], index) =>
      group(
        caption,
        at(index * width, 0, width, 68),
        [
          label('value', at(0, 10, width, 28), value, { ...fonts.amount, ...centred }),
          label('caption', at(0, 38, width, 18), caption, { ...fonts.caption, ...centred }),
        ],
        tap,
      ),
    ),
  );
}

const FACES = 4;

/** The first few of some people; each picture opens a profile. */
export const faces = (caption: string, x: number, people: Read): Part =>
  expectIf(
    isMore(count(people), 0),
    group(caption, at(x, 0, 176, 64), [
      label('caption', at(4, 0, 172, 18), caption, fonts.caption),
      list(
        'people',
        at(0, 20, 176, 44),
        listed(people, { limit: FACES }),
        [
          group(
            'person',
            at(0, 0, 44, 44),
            [portrait('picture', at(4, 4, 36, 36), row(users.profilePicture))],
            go('othersProfile'),
            'Open profile',
          ),
        ],
        { columnCount: FACES },
      ),
    ]),
  );

/** Some of those who follow a person, and some of those whom the person follows. */
export function circles(read: Reader): Part {
  const followers = count(read(users.followers));
  const follows = (name: string, x: number) =>
    group(name, at(x, 0, 176, 64), [faces('Follows', 0, read(users.following))]);
  return group('circles', inset(64, 12), [
    faces('Followed by', 0, read(users.followers)),
    showIf(isMore(followers, 0), follows('beside', 190)),
    showIf(equals(followers, 0), follows('alone', 0)),
  ]);
}

export const postsOf = (read: Reader, onPress: Tap): Part =>
  postGrid({
    posts: newestFirst(read(users.posts)),
    onPress,
    rounding: 3,
    emptyText: 'No Posts Yet',
  });
