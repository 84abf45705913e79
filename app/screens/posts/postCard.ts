import type { Tap } from '../../builder/actions';
import { isNotEmpty } from '../../builder/conditions';
import { icon, iconToggle, type ToggleStyle } from '../../builder/library';
import { among } from '../../builder/lists';
import {
  at,
  expectIf,
  group,
  image,
  keepShape,
  label,
  wide,
  type Box,
  type Part,
} from '../../builder/parts';
import { fonts } from '../../builder/theme';
import { me, type Content, type Read } from '../../builder/values';
import { users } from '../../definition/tables/users';
import { personRow, type Person } from '../shared/people';

/** The touch area of the icon at the end of a row. */
export const ROW_END = at(338, 0, 48, 48);

export const bookmark: ToggleStyle = {
  activeIcon: 'bookmark',
  inactiveIcon: 'bookmark-border',
  activeColor: '@text',
  inactiveColor: '@text',
  accessibilityLabel: 'Save',
};

/** Whether a post is among those that the user has saved. */
export const isSaved = (post: Read): Read => among(me(users.savedPosts), post);

export const likeToggle = (isLiked: Read, style?: ToggleStyle): Part =>
  iconToggle('like', at(4, 0, 48, 48), isLiked, style);

export const saveToggle = (saved: Read, style?: ToggleStyle, box: Box = ROW_END): Part =>
  iconToggle('save', box, saved, { ...bookmark, ...style });

/** Who has posted it. Further parts stand at the end of the row. */
export const authorRow = (author: Person, ...more: Part[]): Part =>
  group('head', wide(48), [personRow('author', at(16, 2, 306, 44), author), ...more]);

/** The picture from edge to edge, four wide by five high. A post without one gives up the room. */
export const postPicture = (picture: Read, tap?: Tap): Part =>
  expectIf(
    isNotEmpty(picture),
    keepShape(
      image('picture', wide(488), picture, { accessibilityLabel: tap && 'Open post' }, tap),
    ),
  );

interface Reactions {
  isLiked: Read;
  likes: Content;
  /** The words beside the speech bubble, and what a tap on the two does. */
  comments?: { text: Content; tap: Tap };
  isSaved?: Read;
}

const figure = { ...fonts.note, color: '@text', fontWeight: '500', maxLines: 1 } as const;

/** The row under a picture: the heart with its number, the comments, the bookmark. */
export const reactions = ({ isLiked, likes, comments, isSaved }: Reactions): Part =>
  group('reactions', wide(48), [
    likeToggle(isLiked),
    label('likes', at(52, 14, 88, 20), likes, figure),
    ...(comments
      ? [
          group(
            'comments',
            at(144, 0, 180, 48),
            [
              icon('icon', at(0, 12, 24, 24), 'chat-bubble-outline', undefined, { iconSize: 22 }),
              label('text', at(34, 14, 146, 20), comments.text, figure),
            ],
            comments.tap,
          ),
        ]
      : []),
    ...(isSaved ? [saveToggle(isSaved)] : []),
  ]);
