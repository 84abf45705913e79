/*
 * Lists the other people by name and turns a tap on one into a conversation. The record is
 * created, both people are linked to it, and only then does directChat open, which needs the
 * conversation as well as the person.
 */
import { back, create, go, link, set, update } from '../../builder/actions';
import { differs } from '../../builder/conditions';
import { button } from '../../builder/library';
import { simpleList } from '../../builder/libraryLists';
import { all, ascending } from '../../builder/lists';
import { at, inset, label, stack, wide } from '../../builder/parts';
import { centred, colors, fonts } from '../../builder/theme';
import { created, me, row, withPlaceholder } from '../../builder/values';
import { images } from '../../definition/images';
import { conversations } from '../../definition/tables/messages';
import { users } from '../../definition/tables/users';
import { actionBar } from '../shared/bars';
import { isNotBlocked } from '../shared/follow';
import { sheet } from '../shared/overlays';

const others = all(users, {
  where: [differs(users.id, me(users.id)), isNotBlocked(row(users))],
  sort: ascending(users.fullName),
  paged: true,
});

/**
 * The spaces around "and" do not allow a line break. If Ben taps on Ana, the conversation is
 * called "Ana and Ben".
 */
const title = [row(users.fullName), '\u00a0and\u00a0', me(users.fullName)];

/**
 * Creation comes first, as the later steps refer to the created record. Both links matter: the
 * inbox leaves out conversations with fewer than two participants.
 */
const startConversation = [
  create(conversations, set(conversations.name, title)),
  update(created(conversations), link(conversations.participants, row(users))),
  update(created(conversations), link(conversations.participants, me(users))),
  go('directChat', 'none'),
];

/** Each tap on a person starts a new conversation with them. */
export const newChat = sheet('newChat', {
  title: 'New Chat',
  parts: stack(16, 8, [
    label('hint', inset(20), 'Choose someone to start a new conversation.', {
      ...fonts.note,
      ...centred,
    }),
    simpleList('people', wide(560), {
      records: others,
      firstLine: row(users.fullName),
      avatar: { image: withPlaceholder(row(users.avatar), images.avatarPlaceholder) },
      onPress: startConversation,
    }),
  ]),
  footer: [
    actionBar([
      button('cancel', at(16, 16, 358, 48), 'Cancel', back(), {
        type: 'outlined',
        primaryColor: colors.muted,
      }),
    ]),
  ],
});
