/*
 * Narrows the list of channels by the typed text, then joins the one tapped or adds a new one.
 * Either way the id is written to the user's record before channelChat opens, because that screen
 * reads its channel from there and not from the route.
 */
import { create, go, link, set, update, when } from '../../builder/actions';
import { equals, includes, isNotEmpty, lacks } from '../../builder/conditions';
import { button } from '../../builder/library';
import { simpleList } from '../../builder/libraryLists';
import { all, ascending, count } from '../../builder/lists';
import { at, input, showIf, stack } from '../../builder/parts';
import { created, me, row, typed } from '../../builder/values';
import { channels } from '../../definition/tables/messages';
import { users } from '../../definition/tables/users';
import { card, inCard } from '../shared/overlays';
import { switchTo } from './channels';

const name = typed('search');
const showChat = go('channelChat', 'none');

/**
 * Someone who is already a member is not linked again; for them a tap merely switches to the
 * channel.
 */
const join = [
  switchTo(row(channels.id)),
  when(
    lacks(row(channels.members), me(users)),
    update(me(users), link(users.channels, row(channels))),
  ),
  showChat,
];

/**
 * The record must be created first, since the update links it and takes its id.
 */
const add = when(isNotEmpty(name), [
  create(channels, set(channels.name, name)),
  update(
    me(users),
    link(users.channels, created(channels)),
    set(users.currentChannelId, created(channels.id)),
  ),
  showChat,
]);

/**
 * Compares whole names, while the list matches parts: typing art lists party and still offers to
 * add art.
 */
const isNewName = [
  isNotEmpty(name),
  equals(count(all(channels, { where: equals(channels.name, name) })), '0'),
];

/** Finds a channel and joins it, or adds one of the name that is typed. */
export const channelPicker = card('channelPicker', {
  title: 'Channels',
  atTop: true,
  parts: stack(20, 8, [
    input('search', inCard(48), { placeholder: 'Search or Add Channel', inputType: 'default' }),
    simpleList('channels', at(4, 0, 350, 200), {
      records: all(channels, {
        where: includes(channels.name, name),
        sort: ascending(channels.name),
      }),
      firstLine: ['#', row(channels.name)],
      onPress: join,
    }),
    showIf(isNewName, button('add', inCard(48), ['Add "', name, '"'], add, { icon: 'add' })),
  ]),
});
