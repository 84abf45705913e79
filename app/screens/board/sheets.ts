/*
 * Builds the overlays that change or delete a topic, a post or a reply. One builder makes a sheet
 * with a form and a delete button, the other a yes or no question, and both delete through
 * deleteIt. Each overlay works on the record of its route, which is why each names its table under
 * needs. The keys for posts and replies are those that entries.ts opens from its controls.
 */
import { back, remove, set, update, type Step } from '../../builder/actions';
import { field, form, type Field } from '../../builder/forms';
import { button } from '../../builder/library';
import { all, ascending } from '../../builder/lists';
import { inset, stack } from '../../builder/parts';
import { colors } from '../../builder/theme';
import { route, type Content } from '../../builder/values';
import { boardPosts, boardReplies, boardTopics } from '../../definition/tables/board';
import type { TableHandle } from '../../definition/tables/defineTable';
import type { ScreenKey } from '../ids';
import { question, sheet } from '../shared/overlays';

/**
 * The record is removed first, while its route is still open; back comes last because it leaves
 * that route.
 */
const deleteIt = (table: TableHandle) => [remove(route(table)), back()];

interface EditSettings {
  title: string;
  fields: Field[];
  submit: string;
  /**
   * Steps to run after the form is submitted and before the sheet goes back; without them it just
   * goes back.
   */
  then?: Step[];
}

/**
 * Title and then are taken out, so that settings holds only the fields and the submit text for the
 * form. Giving route(table) to does makes the form change that record, where 'new' would create
 * one. The Delete button here runs deleteIt directly, without the question that askToDelete puts
 * first.
 */
const edit = (
  key: ScreenKey,
  table: TableHandle,
  { title, then = [], ...settings }: EditSettings,
) =>
  sheet(key, {
    needs: [table],
    title,
    parts: stack(16, 8, [
      form('form', inset(200), { ...settings, does: route(table), table, then: [...then, back()] }),
      button('delete', inset(48), 'Delete', deleteIt(table), {
        type: 'text',
        icon: 'delete-forever',
        primaryColor: colors.error,
      }),
    ]),
  });

/**
 * The noun fills the title, the answer and the default question: 'Reply' gives "Delete Reply" and
 * "yes, delete this reply". A text of one's own replaces only the question.
 */
const askToDelete = (
  key: ScreenKey,
  table: TableHandle,
  noun: 'Topic' | 'Post' | 'Reply',
  text?: Content,
) =>
  question(key, {
    needs: [table],
    title: `Delete ${noun}`,
    text: text ?? `Are you sure you want to delete this ${noun.toLowerCase()}?`,
    yes: `yes, delete this ${noun.toLowerCase()}`,
    action: deleteIt(table),
    no: "no, don't delete",
  });

/**
 * The form for a new topic in allTopics uses this field too, so a change here affects creating as
 * well as editing.
 */
export const topicName = field(boardTopics.name, 'Name', {
  placeholder: 'Enter name...',
  required: true,
});

/**
 * Spread into the text fields of posts and replies; their image fields stay optional.
 */
const longText = { required: true, multiline: true };

/** Editing and deleting a topic, a post and a reply. Who may do it is checked by the service. */
export const sheets = [
  edit('editTopic', boardTopics, { title: 'Edit Topic', fields: [topicName], submit: 'SAVE' }),
  edit('editBoardPost', boardPosts, {
    title: 'Edit Post',
    fields: [
      field(boardPosts.topic, 'Topic', {
        options: all(boardTopics, { sort: ascending(boardTopics.name) }),
        labels: boardTopics.name,
        placeholder: 'Select topic',
        required: true,
      }),
      field(boardPosts.text, 'Text', { ...longText, placeholder: 'Enter post text...' }),
      field(boardPosts.image, 'Image', { placeholder: 'Enter post image...' }),
    ],
    submit: 'POST',
    then: [update(route(boardPosts), set(boardPosts.isEdited, true))],
  }),
  edit('editReply', boardReplies, {
    title: 'Edit Reply',
    fields: [
      field(boardReplies.text, 'Text', { ...longText, placeholder: 'Enter reply text...' }),
      field(boardReplies.image, 'Image', { placeholder: 'Enter reply image...' }),
    ],
    submit: 'REPLY',
    then: [update(route(boardReplies), set(boardReplies.isEdited, true))],
  }),
  askToDelete('deleteTopic', boardTopics, 'Topic', [
    'Are you sure you want to delete "',
    route(boardTopics.name),
    '"?',
  ]),
  askToDelete('deletePost', boardPosts, 'Post'),
  askToDelete('deleteReply', boardReplies, 'Reply'),
];
