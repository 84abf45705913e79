/*
 * Searches the channel messages while the user types, without a button to start it. The typed text
 * goes into one query, which feeds both the results and the notice that there are none, so the two
 * agree.
 */
import { includes, isEmpty } from '../../builder/conditions';
import { all, descending, first } from '../../builder/lists';
import { at, group, label, list, showIf, stack } from '../../builder/parts';
import { fonts } from '../../builder/theme';
import { formatted, row, typed } from '../../builder/values';
import { channelMessages } from '../../definition/tables/messages';
import { users } from '../../definition/tables/users';
import { card, inCard } from '../shared/overlays';
import { portrait } from '../shared/people';
import { searchField } from '../shared/searchField';
import { note } from '../shared/texts';

const found = all(channelMessages, {
  where: includes(channelMessages.text, typed('search')),
  sort: descending(channelMessages.createdAt),
  paged: true,
});

/**
 * For a sender called Ana this reads "Ana - " and then the date and time.
 */
const heading = [
  row(channelMessages.sender, users.fullName),
  ' - ',
  formatted(row(channelMessages.createdAt), 'absoluteDatetime'),
];

/**
 * The texts start 12 to the right of the picture, and their lines of 18 and 21 with a gap of 2
 * make up the 41. Results are for reading: the list is given no action for a tap.
 */
const result = [
  portrait('picture', at(0, 0, 36, 36), row(channelMessages.sender, users.avatar)),
  group('texts', at(48, 0, 270, 41), [
    label('heading', at(0, 0, 270, 18), heading, { ...fonts.strong, fontSize: 12 }),
    label('text', at(0, 20, 270, 21), row(channelMessages.text), fonts.body),
  ]),
];

/** Finds messages in all channels by a piece of their text, the newest first. */
export const messageSearch = card('messageSearch', {
  title: 'Search',
  atTop: true,
  parts: stack(20, 0, [
    searchField('search', inCard(44), 'Search'),
    showIf(
      isEmpty(first(found, channelMessages.id)),
      note('nothing', 'No message found.', { ...inCard(20), y: 20 }),
    ),
    list('results', { ...inCard(160), y: 20 }, found, result, { rowMargin: 20 }),
  ]),
});
