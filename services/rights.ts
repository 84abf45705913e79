import { tables } from '../app/definition/tables';
import type { FieldHandle } from '../app/definition/tables/defineTable';
import type { Rights, TableRights, Writer } from './database/rights';

const { boardPosts, boardReplies, boardTopics, users } = tables;

/** Who a record belongs to, and who changes and deletes it. */
type Row = [author: FieldHandle, changedBy?: Writer];

/** What people publish. Those whom the author has blocked do not find it. */
const published: Row[] = [
  [users.id, 'author'],
  [tables.post.author, 'author'],
  [tables.comments.author, 'author'],
  [tables.feedPosts.author, 'author'],
  [tables.feedComments.author, 'author'],
  [tables.forumPost.author, 'author'],
  [tables.forumComments.author, 'author'],
  [boardPosts.author, 'author or moderator'],
  [boardReplies.author, 'author or moderator'],
  [boardTopics.creator, 'moderator'],
];

const others: Row[] = [
  [tables.channelMessages.sender, 'author'],
  [tables.conversationMessages.sender, 'author'],
  [tables.chatroomMessages.sender, 'author'],
  [tables.review.author, 'author'],
  [tables.block.blockingUser, 'author'],
  [tables.order.buyer, 'author'],
  [tables.orderItems.user, 'author'],
  [tables.orderInformation.user, 'author'],
  [tables.checkouts.user, 'author'],
  [tables.storeOrders.buyer, 'author'],
  [tables.wishlists.owner, 'author'],
  [tables.postImages.owner, 'author'],
  [tables.supportMessages.user, 'author'],
  [tables.userEntries.user, 'author'],
];

/** The shop's own records: everybody reads them, moderators change them. */
const shop = [
  tables.product,
  tables.productColors,
  tables.productImages,
  tables.sizes,
  tables.productTags,
  tables.categories,
  tables.subcategories,
  tables.brands,
  tables.coupon,
  tables.countries,
  tables.shippingMethods,
  tables.sliderImages,
  tables.homeChips,
  tables.storeProducts,
  tables.reportTypes,
  tables.forumCategories,
];

/** Records that nobody sees but the people to whom these relations lead. */
const personal: [first: FieldHandle, ...further: FieldHandle[]][] = [
  [tables.order.buyer],
  [tables.orderItems.user],
  [tables.orderInformation.user],
  [tables.checkouts.user],
  [tables.storeOrders.buyer],
  [tables.storeOrderItems.order, tables.storeOrders.buyer],
  [tables.supportMessages.user],
  [tables.userNotifications.recipients],
  [tables.notificationCards.notification, tables.userNotifications.recipients],
  [tables.conversations.participants],
  [tables.conversationMessages.conversation, tables.conversations.participants],
  [tables.chatrooms.members],
  [tables.chatroomMessages.chatroom, tables.chatrooms.members],
];

const moderated: FieldHandle[] = [boardPosts.isHidden, boardReplies.isHidden];

function createTableRights(): Rights['tables'] {
  const rights: Record<string, TableRights> = {};
  const add = (tableId: string, more: TableRights) =>
    (rights[tableId] = { ...rights[tableId], ...more });
  for (const [{ tableId, fieldId }, changedBy] of [...published, ...others]) {
    add(tableId, { author: fieldId, changedBy });
  }
  for (const [{ tableId }] of published) add(tableId, { hiddenByBlock: true });
  for (const { tableId } of shop) add(tableId, { changedBy: 'moderator' });
  for (const path of personal) {
    add(path[0].tableId, { seenBy: path.map(({ fieldId }) => fieldId) });
  }
  for (const { tableId, fieldId } of moderated) {
    add(tableId, { moderated: [...(rights[tableId]?.moderated ?? []), fieldId] });
  }
  return rights;
}

/** Who may read and write what. */
export const rights: Rights = {
  tables: createTableRights(),
  users: {
    blocked: users.blocked.fieldId,
    choices: [users.blocked, users.following, users.feedFollowing].map(({ fieldId }) => fieldId),
    isModerator: users.isAdmin.fieldId,
    private: [
      users.contactEmail,
      users.phoneNumber,
      users.addressLine1,
      users.addressLine2,
      users.city,
      users.state,
      users.postcode,
      users.country,
      users.shippingText,
    ].map(({ fieldId }) => fieldId),
  },
};
