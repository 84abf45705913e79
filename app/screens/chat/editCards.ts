/*
 * Builds the cards that change or delete a channel and a message, from the same pair of buttons
 * and the same delete button. They find their record in different ways: editChannel takes the
 * channel whose id the user's record holds, editMessage the message in the route. Fields start
 * with the stored text, and nothing is written until Update is pressed.
 */
import { back, go, remove, set, update, when, type Step } from '../../builder/actions';
import { isEmpty, isNotEmpty } from '../../builder/conditions';
import { button } from '../../builder/library';
import { first } from '../../builder/lists';
import {
  at,
  column,
  getEnd,
  group,
  input,
  list,
  showIf,
  stack,
  type Part,
} from '../../builder/parts';
import { colors } from '../../builder/theme';
import { route, row, typed, type Read } from '../../builder/values';
import { channelMessages, channels } from '../../definition/tables/messages';
import { card, inCard } from '../shared/overlays';
import { note } from '../shared/texts';
import { hasOpenChannel, openChannel, openChannelId, switchTo } from './channels';

/** Whoever deletes a channel is taken to this one. */
const FIRST_CHANNEL = 1;

const field = { placeholder: 'Enter Text', inputType: 'default' } as const;

/** Without a text nothing happens. */
const updateOrCancel = (text: Read, change: Step): Part =>
  group('buttons', at(0, 4, 358, 48), [
    button('update', at(20, 0, 153, 48), 'Update', when(isNotEmpty(text), [change, back()])),
    button('cancel', at(185, 0, 153, 48), 'Cancel', back(), { type: 'outlined' }),
  ]);

/**
 * The caller supplies what follows the removal, as the card has lost its record by then: a message
 * leads back, a channel to another channel.
 */
const deleteButton = (text: string, steps: Step[]): Part =>
  button('delete', inCard(44), text, steps, { type: 'text', primaryColor: colors.error });

/**
 * Drawn inside a list over openChannel, which supplies the row. That row is found through the
 * stored id, so the channel is removed before switchTo changes the id.
 */
const channelForm = stack(0, 12, [
  input('name', inCard(48), { ...field, defaultValue: [row(channels.name)] }),
  updateOrCancel(typed('name'), update(row(channels), set(channels.name, typed('name')))),
  deleteButton('DELETE CHANNEL', [
    remove(row(channels)),
    switchTo(FIRST_CHANNEL),
    go('channelChat', 'none'),
  ]),
]);

/**
 * Shown for an empty id or for an id whose record is gone. The form itself also waits for
 * hasOpenChannel: without an id, openChannel would yield some other channel, which could then be
 * renamed or deleted by mistake.
 */
const noChannel = (name: string) => note(name, 'No channel is open.', inCard(20));

/** Renames or deletes the open channel. */
export const editChannel = card('editChannel', {
  title: 'Edit Channel',
  atTop: true,
  parts: stack(20, 0, [
    column('content', 0, [
      showIf(isEmpty(openChannelId), noChannel('nonePicked')),
      showIf([hasOpenChannel, isEmpty(first(openChannel, channels.id))], noChannel('deleted')),
      showIf(
        hasOpenChannel,
        list('channel', at(0, 0, 358, getEnd(channelForm)), openChannel, channelForm),
      ),
    ]),
  ]),
});

/** Changes or deletes a message of a channel. */
export const editMessage = card('editMessage', {
  title: 'Edit Message',
  atTop: true,
  needs: [channelMessages],
  parts: stack(20, 12, [
    input('text', inCard(120), {
      ...field,
      multiline: true,
      defaultValue: [route(channelMessages.text)],
    }),
    updateOrCancel(
      typed('text'),
      update(route(channelMessages), set(channelMessages.text, typed('text'))),
    ),
    deleteButton('DELETE', [remove(route(channelMessages)), back()]),
  ]),
});
