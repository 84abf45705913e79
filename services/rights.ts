import { tables } from '../app/definition/tables';
import type { FieldHandle } from '../app/definition/tables/defineTable';
import { tableIds, type TableKey } from '../app/definition/tables/tableIds';
import type { Rights, TableRights, Writer } from './database/rights';

const { boardPosts, boardReplies, chatrooms, conversations, userNotifications, users } = tables;

const getIds = (...fields: FieldHandle[]): string[] => fields.map(({ fieldId }) => fieldId);

/** Everybody reads these records; the field names their author. */
const signed = ({ fieldId }: FieldHandle, changedBy: Writer = 'author'): TableRights => ({
  author: fieldId,
  changedBy,
});

/** The same, but those whom the author has blocked do not find them. */
const published = (author: FieldHandle, changedBy?: Writer): TableRights => ({
  ...signed(author, changedBy),
  hiddenByBlock: true,
});

/** Nobody sees them but the people to whom these relations lead. */
const seenBy = (...path: FieldHandle[]): TableRights => ({ seenBy: getIds(...path) });

/** Nobody sees them but their owner. */
const personal = (owner: FieldHandle): TableRights => ({ ...signed(owner), ...seenBy(owner) });

/** The shop's own records: everybody reads them, moderators write them. */
const shop: TableRights = { changedBy: 'moderator' };

const byTable: Record<TableKey, TableRights> = {
  users: published(users.id),
  post: published(tables.post.author),
  comments: published(tables.comments.author),
  feedPosts: published(tables.feedPosts.author),
  feedComments: published(tables.feedComments.author),
  forumPost: published(tables.forumPost.author),
  forumComments: published(tables.forumComments.author),
  boardPosts: {
    ...published(boardPosts.author, 'author or moderator'),
    moderated: getIds(boardPosts.isHidden),
  },
  boardReplies: {
    ...published(boardReplies.author, 'author or moderator'),
    moderated: getIds(boardReplies.isHidden),
  },
  boardTopics: published(tables.boardTopics.creator, 'moderator'),
  review: signed(tables.review.author),
  postImages: signed(tables.postImages.owner),
  postReports: { isConfidential: true },

  // Whoever has a channel open may rename or delete it.
  channels: {},
  channelMessages: signed(tables.channelMessages.sender),
  conversations: seenBy(conversations.participants),
  conversationMessages: {
    ...signed(tables.conversationMessages.sender),
    ...seenBy(tables.conversationMessages.conversation, conversations.participants),
  },
  chatrooms: seenBy(chatrooms.members),
  chatroomMessages: {
    ...signed(tables.chatroomMessages.sender),
    ...seenBy(tables.chatroomMessages.chatroom, chatrooms.members),
  },
  userNotifications: {
    ...shop,
    ...seenBy(userNotifications.recipients),
    free: getIds(userNotifications.read),
  },
  notificationCards: {
    ...shop,
    ...seenBy(tables.notificationCards.notification, userNotifications.recipients),
  },

  order: personal(tables.order.buyer),
  orderItems: personal(tables.orderItems.user),
  orderInformation: personal(tables.orderInformation.user),
  checkouts: personal(tables.checkouts.user),
  storeOrders: personal(tables.storeOrders.buyer),
  storeOrderItems: seenBy(tables.storeOrderItems.order, tables.storeOrders.buyer),
  wishlists: personal(tables.wishlists.owner),
  block: personal(tables.block.blockingUser),
  supportMessages: personal(tables.supportMessages.user),
  userEntries: personal(tables.userEntries.user),

  product: shop,
  productColors: shop,
  productImages: shop,
  productTags: shop,
  sizes: shop,
  categories: shop,
  subcategories: shop,
  brands: shop,
  coupon: shop,
  countries: shop,
  shippingMethods: shop,
  orderReceived: shop,
  sliderImages: shop,
  homeChips: shop,
  storeProducts: shop,
  reportTypes: shop,
  forumCategories: shop,
  forumPostImages: shop,
  commentsReplies: shop,
};

/** Who may read and write what. */
export const rights: Rights = {
  tables: Object.fromEntries(
    Object.entries(tableIds).map(([key, { id }]) => [id, byTable[key as TableKey]]),
  ),
  users: {
    blocked: users.blocked.fieldId,
    choices: getIds(users.blocked, users.following, users.feedFollowing),
    isModerator: users.isAdmin.fieldId,
    private: getIds(
      users.contactEmail,
      users.phoneNumber,
      users.addressLine1,
      users.addressLine2,
      users.city,
      users.state,
      users.postcode,
      users.country,
      users.shippingText,
    ),
    privateLinks: getIds(
      users.cartProducts,
      users.seenProducts,
      users.coupons,
      users.usedCoupons,
      users.hiddenPosts,
    ),
  },
};
