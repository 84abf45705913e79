import type { Tap } from '../../builder/actions';
import { isNotEmpty } from '../../builder/conditions';
import { icon } from '../../builder/library';
import { ascending, listed } from '../../builder/lists';
import {
  at,
  fitContent,
  getEnd,
  group,
  image,
  inset,
  keepWidth,
  label,
  list,
  section,
  showIf,
  stack,
  type Part,
} from '../../builder/parts';
import { colors, flushRight, fonts } from '../../builder/theme';
import type { Content, Read, Test } from '../../builder/values';
import type { FieldHandle } from '../../definition/tables/defineTable';
import { portrait } from '../shared/people';

/** What a bubble shows of the message in its row. */
export interface Message {
  text: Read;
  picture?: Read;
  time: Read;
}

const ROW = 358;
const WIDEST = 270;
/** The room for the picture of the sender. */
const INDENT = 40;
/** The room for an icon at the right edge, where a bubble of any width is close to it. */
const EDGE = at(ROW - 44, 4, 44, 44);

const looks = {
  RIGHT: { ground: '@primary', text: '@secondary', time: '#d9d6d2' },
  LEFT: { ground: colors.surface, text: '@text', time: colors.muted },
};

const photo = (picture: Read): Part =>
  showIf(
    isNotEmpty(picture),
    keepWidth(
      group('photo', at(0, 0, 240, 224), [
        image('picture', at(12, 4, 216, 216), picture, {
          borderRadius: 10,
          accessibilityLabel: 'Picture',
        }),
      ]),
    ),
  );

function bubble(side: keyof typeof looks, x: number, message: Message, sender?: Content): Part {
  const { text, picture, time } = message;
  const look = looks[side];
  const inside = (height: number) => at(12, 0, WIDEST - 24, height);
  const name = sender && label('sender', inside(18), sender, { ...fonts.strong, fontSize: 13 });
  const parts = stack(8, 2, [
    ...(name ? [name] : []),
    ...(picture ? [photo(picture)] : []),
    showIf(isNotEmpty(text), label('text', inside(22), text, { ...fonts.row, color: look.text })),
    label('time', inside(15), time, { fontSize: 11, color: look.time, ...flushRight }),
  ]);
  const style = { backgroundColor: look.ground, borderRadius: 16 };
  return fitContent(side, section('bubble', at(x, 0, WIDEST, getEnd(parts) + 6), style, parts));
}

const rowOf = (name: string, condition: Test, parts: Part[]): Part =>
  showIf(condition, group(name, at(0, 0, ROW, getEnd(parts)), parts));

/** A message of the signed-in user, on the right. */
export const ownBubble = (isOwn: Test, message: Message): Part =>
  rowOf('own', isOwn, [bubble('RIGHT', ROW - WIDEST, message)]);

/** The same with an icon beside it, to change the message. */
export const ownBubbleToEdit = (isOwn: Test, message: Message, edit: Tap): Part =>
  rowOf('own', isOwn, [
    bubble('RIGHT', EDGE.x - WIDEST, message),
    icon('edit', EDGE, 'edit', edit, {
      iconSize: 18,
      iconColor: colors.muted,
      accessibilityLabel: 'Edit message',
    }),
  ]);

interface Sender {
  name: Content;
  picture: Read;
}

/** Somebody else's message, on the left. Where several people write, it tells whose it is. */
export const otherBubble = (isOthers: Test, message: Message, sender?: Sender): Part =>
  rowOf('other', isOthers, [
    ...(sender ? [portrait('portrait', at(0, 0, 32, 32), sender.picture)] : []),
    bubble('LEFT', sender ? INDENT : 0, message, sender?.name),
  ]);

/** The newest come first, and older ones while the reader scrolls up. Needs `reverseScroll`. */
export const inOrder = (messages: Read, createdAt: FieldHandle): Read =>
  listed(messages, { sort: ascending(createdAt), paged: true });

/** Each message is drawn as the one of the bubbles whose condition it meets. */
export const messageList = (messages: Read, ...bubbles: Part[]): Part =>
  list('messages', inset(120), messages, stack(0, 0, bubbles), { rowMargin: 8 });
