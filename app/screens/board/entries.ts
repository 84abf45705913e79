import { go, set, update, type Tap } from '../../builder/actions';
import { differs, equals, isFalse, isNotEmpty, isTrue } from '../../builder/conditions';
import { icon } from '../../builder/library';
import { count, listed } from '../../builder/lists';
import {
  at,
  group,
  image,
  keepShape,
  label,
  section,
  showIf,
  stack,
  getEnd,
  type Part,
} from '../../builder/parts';
import { colors, fonts } from '../../builder/theme';
import { commas, formatted, me, type Content, type Read, type row } from '../../builder/values';
import { boardPosts, boardReplies } from '../../definition/tables/board';
import { users } from '../../definition/tables/users';
import type { ScreenKey } from '../ids';
import { personRow } from '../shared/people';

export const isModerator = isTrue(me(users.isAdmin));

/** A post or a reply, as the board shows them both. */
export interface Entry {
  kind: 'post' | 'reply';
  author: (field: typeof users.email) => Read;
  date: Read;
  text: Read;
  image: Read;
  setHidden(hidden: boolean): Tap;
  sheets: { edit: ScreenKey; delete: ScreenKey };
}

const entryOf =
  (table: typeof boardPosts | typeof boardReplies, kind: Entry['kind'], sheets: Entry['sheets']) =>
  (read: typeof row): Entry => ({
    kind,
    author: (field) => read(table.author, field),
    date: read(table.createdAt),
    text: read(table.text),
    image: read(table.image),
    setHidden: (hidden) => update(read(table), set(table.isHidden, hidden)),
    sheets,
  });

/** The post of a row, or that of the route. */
export const postOf = entryOf(boardPosts, 'post', { edit: 'editBoardPost', delete: 'deletePost' });

export const replyOf = entryOf(boardReplies, 'reply', { edit: 'editReply', delete: 'deleteReply' });

export const notHidden = (replies: Read): Read =>
  listed(replies, { where: isFalse(boardReplies.isHidden) });

export const countReplies = (replies: Read): Read => commas(count(replies), 'Replies', 'Reply');

/** A grey icon that changes something; the first stands at the right edge of a card, the next beside it. */
export const control = (
  position: number,
  name: string,
  accessibilityLabel: string,
  tap: Tap,
): Part =>
  icon(name, at(310 - 44 * position, 0, 44, 44), name, tap, {
    iconSize: 22,
    iconColor: colors.muted,
    accessibilityLabel,
  });

const editAndDelete = (name: string, { kind, sheets }: Entry) =>
  group(name, at(0, 0, 358, 44), [
    control(1, 'edit', `Edit ${kind}`, go(sheets.edit, 'modal')),
    control(0, 'delete-outline', `Delete ${kind}`, go(sheets.delete, 'modal')),
  ]);

export const authorControls = (entry: Entry): Part =>
  showIf(equals(entry.author(users.email), me(users.email)), editAndDelete('own', entry));

/** Moderators may also change what others have written. */
export const moderatorControls = (entry: Entry): Part =>
  showIf(
    [isModerator, differs(entry.author(users.email), me(users.email))],
    editAndDelete('others', entry),
  );

export const hideControl = ({ kind, setHidden }: Entry, ...then: Tap[]): Part =>
  showIf(
    isModerator,
    control(0, 'visibility-off', `Hide ${kind}`, [setHidden(true), ...then].flat()),
  );

export const showControl = ({ kind, setHidden }: Entry): Part =>
  control(0, 'visibility-off', `Show ${kind}`, setHidden(false));

interface CardSettings {
  /** Beside the author. */
  corner: Part;
  /** Under the author's name, in place of the date. */
  detail?: Content;
  /** The last line: the number of replies, and controls. */
  foot: Part[];
  /** A tap on the text or the picture. */
  open?: Tap;
}

export const footNote = (text: Content, tap?: Tap): Part =>
  group(
    'note',
    at(16, 0, 200, 44),
    [label('text', at(0, 12, 200, 20), text, { ...fonts.note, fontWeight: '500' })],
    tap,
  );

export const cardFrame = { borderColor: colors.divider, borderWidth: 1, borderRadius: 12 };

/** A post or a reply on its card. */
export function entryCard(entry: Entry, { corner, detail, foot, open }: CardSettings): Part {
  const content = stack(0, 8, [
    showIf(isNotEmpty(entry.text), label('text', at(0, 0, 326, 22), entry.text, fonts.row)),
    showIf(
      isNotEmpty(entry.image),
      keepShape(image('picture', at(0, 0, 326, 244), entry.image, { borderRadius: 8 })),
    ),
  ]);
  const parts = stack(10, 6, [
    group('head', at(0, 0, 358, 44), [
      personRow('author', at(16, 0, 290, 44), {
        picture: entry.author(users.avatar),
        name: entry.author(users.fullName),
        detail: detail ?? formatted(entry.date, 'relativeDate'),
      }),
      corner,
    ]),
    group('content', at(16, 0, 326, getEnd(content)), content, open),
  ]);
  // The margin stays where the last line has nothing to show.
  const margin = section('margin', at(0, getEnd(parts), 16, 10), {});
  const last = group('foot', at(0, getEnd(parts), 358, 44), foot);
  return section('card', at(0, 0, 358, getEnd([last]) + 4), cardFrame, [...parts, margin, last]);
}
