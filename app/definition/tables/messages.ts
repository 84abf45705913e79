/*
 * Describes three separate kinds of conversation, the notifications sent to users, and messages to
 * support. Channels, conversations and chatrooms have the same shape: a manyToManyReverse to users
 * and a hasMany to a message table of their own. Their ids are unrelated, so code for one kind
 * cannot use the handles of another.
 */
import {
  belongsTo,
  boolean,
  date,
  defineTable,
  hasMany,
  image,
  manyToManyReverse,
  text,
} from './defineTable';

/**
 * `members` is the reverse end; the manyToMany end under the same id belongs to users.
 */
export const channels = defineTable('channels', {
  name: text('c_6778ad6fc1a44e49b0d85851dbe574a2', 'Name'),
  members: manyToManyReverse('c_35e3b55b4ea44eb9b30c339b99f9ef38', 'Members', 'users'),
  messages: hasMany('c_69a6e7c8fe854114b4d1be15950c374d', 'Messages', 'channelMessages'),
});

/**
 * There is no date field here, so the built-in `createdAt` is what tells when a message was made.
 */
export const channelMessages = defineTable('channelMessages', {
  text: text('c_dcc3e018c1d542b9a2e58a6807e8963b', 'Message Text'),
  sender: belongsTo('c_14a78f04823f4429ab0661033bf21968', 'Sender', 'users'),
  channel: belongsTo('c_69a6e7c8fe854114b4d1be15950c374d', 'Channel', 'channels'),
});

export const conversations = defineTable('conversations', {
  name: text('c_ed27cdff425c45319a7fdcf131c730ad', 'Name'),
  participants: manyToManyReverse('c_9f5a6bc5e9be4fa991d850e9117a91c0', 'Participants', 'users'),
  messages: hasMany('c_dee66848bce34650bb2c1b8db9fd80ad', 'Messages', 'conversationMessages'),
});

export const conversationMessages = defineTable('conversationMessages', {
  text: text('c_5aeb7aaec36b4b72ae2c388a400ee0df', 'Text'),
  image: image('c_8ebe686a68be41e7acec4d250636fb24', 'Image'),
  sender: belongsTo('c_3f8e7c7301b94d92b79560e2d6e54357', 'Sender', 'users'),
  conversation: belongsTo('c_dee66848bce34650bb2c1b8db9fd80ad', 'Conversation', 'conversations'),
});

/**
 * Without a name field, `members` comes first and is stored as primary, though it is a relation
 * and not a text.
 */
export const chatrooms = defineTable('chatrooms', {
  members: manyToManyReverse('c_e14i87lgpd83f2cus9ja8z3i3', 'Members', 'users'),
  messages: hasMany('c_15r7t6n31gt30mruo453gc0rq', 'Messages', 'chatroomMessages'),
});

/**
 * `time` exists beside the built-in `createdAt`; they are separate fields and can differ.
 */
export const chatroomMessages = defineTable('chatroomMessages', {
  text: text('c_csvxocielaqoxzbh3fauveou3', 'Message Text'),
  image: image('c_0eqoz4pjafut2kk786tnsi0ks', 'Image'),
  time: date('c_7g9mbuyjn2v1kbv56jcxarxrp', 'Sent Time'),
  sender: belongsTo('c_44n1ccqj9z8a8e9fsakr0vorc', 'Sender', 'users'),
  chatroom: belongsTo('c_15r7t6n31gt30mruo453gc0rq', 'Chatroom', 'chatrooms'),
});

/**
 * `read` belongs to the notification itself, so its recipients share one value.
 */
export const userNotifications = defineTable('userNotifications', {
  title: text('c_a2jp29bv0kqfk8znpks0tmioi', 'Title'),
  content: text('c_8ysyv3baq8zb39pjcosurozt3', 'Content'),
  read: boolean('c_coh6bpertve6yk8akqgnr6e7y', 'Read'),
  recipients: manyToManyReverse('c_2z9euf6ot736emkoj7sd1z3br', 'Recipients', 'users'),
  cards: hasMany('c_4kevkwnb1hd7dao2pinxclshs', 'Cards', 'notificationCards'),
});

export const notificationCards = defineTable('notificationCards', {
  text: text('c_biij5xi22t0fmz0indmchnqw6', 'Card Text'),
  image: image('c_ax9k8uvhoudqd60b419k14963', 'Card Image'),
  notification: belongsTo('c_4kevkwnb1hd7dao2pinxclshs', 'Notification', 'userNotifications'),
});

/**
 * `name` and `email` are stored as text in the record, independent of what the linked user holds.
 */
export const supportMessages = defineTable('supportMessages', {
  name: text('c_9l0btkunyfasdjytreqdbvea7', 'Name'),
  email: text('c_dom5g9n7l2pg90cr3fy5u4icw', 'Email'),
  subject: text('c_8ufkyfih70zhyw39x77e66kgg', 'Subject'),
  message: text('c_4t7lehjgwjfrnatloj19d8ux1', 'Message'),
  user: belongsTo('c_8soaqqxs54xgvlmhye9uvuo3s', 'User', 'users'),
});

/** Kept for the records that exist; no page reads them. */
export const userEntries = defineTable('userEntries', {
  user: belongsTo('c_7wb9srxebshfcsoiatvtx27xd', 'User', 'users'),
});
