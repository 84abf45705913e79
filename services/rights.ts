/*
 * Puts together the permissions as one exported object: for a table who may read and change its
 * records, for some links a guard, for users which fields are private. Small helpers return parts
 * of an entry that are spread into one another, so an owner's personal table is a signed one with
 * seenBy added. Entries are written under the table's key in code; the export then walks tableIds
 * and files each under its table's id, just as fields go by their fieldId. The object is built
 * once, when the module loads, while the guards in it are functions for later calls.
 */
import { tables } from '../app/definition/tables';
import type { FieldHandle, RelationHandle } from '../app/definition/tables/defineTable';
import { tableIds, type TableKey } from '../app/definition/tables/tableIds';
import { guardAccount } from './accounts/sessions';
import type { Rights, TableRights, Writer } from './database/rights';
import { sql } from './database/sql';
import {
  guardBlock,
  guardBlockRecord,
  guardChannel,
  guardComment,
  guardConversation,
  guardDirectMessage,
  guardFollow,
  guardMembers,
  guardOwnName,
  guardSharedHistory,
} from './rules/community';
import {
  guardAddress,
  guardCheckout,
  guardLine,
  guardOrder,
  guardOrderLinks,
  guardUsedCoupons,
  ofPlacedOrder,
} from './rules/orders';
import { guardReview, guardReviewer } from './rules/reviews';

/**
 * These handles are taken out of tables because several entries need them, also across tables:
 * chatroomMessages reaches its readers through chatrooms.members, and users.blocked stands in a
 * link guard as well as in three places of the users part.
 */
const { boardPosts, boardReplies, chatrooms, conversations, userNotifications, users } = tables;

/**
 * Keeps the order of its arguments, and for seenBy that order carries meaning: the ids form a path
 * that starts at the record itself. For conversationMessages the first id leads from the message
 * to its conversation, the second from there to the participants; swapped, the path would start
 * with a field the message does not have. Lists such as names or private are no paths.
 */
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

/** What is written under a post: never across a block. */
const comment = (author: FieldHandle, post: RelationHandle, changedBy?: Writer): TableRights => ({
  ...published(author, changedBy),
  guard: guardComment(post),
});

/** Nobody sees them but the people to whom these relations lead. */
const seenBy = (...path: FieldHandle[]) => ({ seenBy: getIds(...path) });

/** Nobody sees them but their owner. */
const personal = (owner: FieldHandle): TableRights => ({ ...signed(owner), ...seenBy(owner) });

/** A conversation or a room: it belongs to all who are in it. */
const shared = (members: FieldHandle): TableRights => ({
  ...seenBy(members),
  changedBy: 'any member',
  guard: guardSharedHistory(members),
});

/** The shop's own records: everybody reads them, moderators write them. */
const shop: TableRights = { changedBy: 'moderator' };

/**
 * The Record type demands an entry for each TableKey, so a new key does not compile until its
 * rights are decided here. Within an entry the later part wins, and there is room for one guard:
 * conversations replaces the guard that shared brings, chatrooms keeps it. A changedBy left out
 * passes through the helpers as undefined, and the default in signed makes it 'author'; boardPosts
 * hands down 'author or moderator' instead. The shop tables hold the very same object, so changing
 * it in place would change them all.
 */
const byTable: Record<TableKey, TableRights> = {
  users: {
    ...published(users.id),
    names: getIds(users.email, users.username),
    // The author field of a user is its own id, so people count as the authors of their own
    // records. Two checks apply to them, and as an entry takes one guard, this function joins
    // both.
    async guard(changes, context) {
      // If this check throws, the error leaves the guard at once and the reviewer check does not
      // start.
      await guardAccount(changes, context);
      // Awaited too, so that a refusal here rejects the guard's own promise rather than one that
      // nobody waits for.
      await guardReviewer(changes, context);
    },
  },
  post: published(tables.post.author),
  comments: comment(tables.comments.author, tables.comments.post),
  feedPosts: published(tables.feedPosts.author),
  feedComments: comment(tables.feedComments.author, tables.feedComments.post),
  forumPost: {
    ...published(tables.forumPost.author),
    guard: guardOwnName(tables.forumPost.likedBy),
  },
  forumComments: comment(tables.forumComments.author, tables.forumComments.post),
  boardPosts: {
    ...published(boardPosts.author, 'author or moderator'),
    hiddenBy: boardPosts.isHidden.fieldId,
  },
  boardReplies: {
    ...comment(boardReplies.author, boardReplies.post, 'author or moderator'),
    hiddenBy: boardReplies.isHidden.fieldId,
  },
  boardTopics: { ...signed(tables.boardTopics.creator, 'moderator'), outlastsAuthor: sql`true` },
  review: { ...signed(tables.review.author), guard: guardReview },
  postImages: signed(tables.postImages.owner),
  postReports: { isConfidential: true, changedBy: 'any member' },

  // Whoever has a channel open may rename or delete it.
  channels: {
    changedBy: 'any member',
    names: getIds(tables.channels.name),
    guard: guardChannel,
  },
  channelMessages: signed(tables.channelMessages.sender),
  conversations: { ...shared(conversations.participants), guard: guardConversation },
  conversationMessages: {
    ...signed(tables.conversationMessages.sender),
    ...seenBy(tables.conversationMessages.conversation, conversations.participants),
    guard: guardDirectMessage,
  },
  chatrooms: shared(chatrooms.members),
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

  order: {
    ...personal(tables.order.buyer),
    guard: guardOrder,
    outlastsAuthor: ofPlacedOrder.order,
  },
  orderItems: {
    ...personal(tables.orderItems.user),
    guard: guardLine,
    outlastsAuthor: ofPlacedOrder.line,
  },
  orderInformation: {
    ...personal(tables.orderInformation.user),
    guard: guardAddress,
    outlastsAuthor: ofPlacedOrder.address,
  },
  checkouts: { ...personal(tables.checkouts.user), guard: guardCheckout },
  storeOrders: personal(tables.storeOrders.buyer),
  storeOrderItems: {
    ...seenBy(tables.storeOrderItems.order, tables.storeOrders.buyer),
    changedBy: 'any member',
  },
  wishlists: personal(tables.wishlists.owner),
  block: { ...personal(tables.block.blockingUser), guard: guardBlockRecord },
  supportMessages: { ...personal(tables.supportMessages.user), takesGuests: true },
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

/** The permissions: who may read and write what. */
export const rights: Rights = {
  tables: Object.fromEntries(
    Object.entries(tableIds).map(([key, { id }]) => [id, byTable[key as TableKey]]),
  ),
  linkGuards: {
    [users.following.fieldId]: guardFollow,
    [users.followers.fieldId]: guardFollow,
    [users.feedFollowing.fieldId]: guardFollow,
    [users.feedFollowers.fieldId]: guardFollow,
    [users.blocked.fieldId]: guardBlock,
    [conversations.participants.fieldId]: guardMembers(conversations.messages),
    [chatrooms.members.fieldId]: guardMembers(chatrooms.messages),
    [tables.order.linkedProducts.fieldId]: guardOrderLinks,
    [tables.order.products.fieldId]: guardOrderLinks,
    [users.usedCoupons.fieldId]: guardUsedCoupons,
  },
  users: {
    blocked: users.blocked.fieldId,
    choices: getIds(users.blocked, users.following, users.feedFollowing),
    invitations: getIds(
      conversations.participants,
      chatrooms.members,
      userNotifications.recipients,
      users.coupons,
    ),
    isModerator: users.isAdmin.fieldId,
    private: getIds(
      users.contactEmail,
      users.areaCode,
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
      users.blocked,
      users.cartProducts,
      users.seenProducts,
      users.coupons,
      users.usedCoupons,
      users.hiddenPosts,
      users.savedPosts,
      users.bookmarkedFeedPosts,
      users.reportedPosts,
    ),
  },
};
