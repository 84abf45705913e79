/*
 * Describes a chain of three tables: a topic has posts and a post has replies. Each of these links
 * is declared at both ends under one field id, and the two ids must change together.
 */
import { belongsTo, boolean, defineTable, hasMany, image, text } from './defineTable';

export const boardTopics = defineTable('boardTopics', {
  name: text('c_ecdc56ca4ab94cd2ac8412f72a41f470', 'Name'),
  posts: hasMany('c_8bfeeb5bc29c40ac88c9e731acfdfd95', 'Posts', 'boardPosts'),
  creator: belongsTo('c_b8f48d9bbefb47cdac40910d153816aa', 'Creator', 'users'),
});

/**
 * `topic` carries the id of `boardTopics.posts`, and `replies` that of `boardReplies.post`. The
 * text comes first because getStoredTables marks the first own field as primary.
 */
export const boardPosts = defineTable('boardPosts', {
  text: text('c_457ef90654d7461694d91bd7e2960519', 'Post Text'),
  image: image('c_5360aafaa8634ff4bb54cfac7c633a04', 'Image'),
  author: belongsTo('c_511b300ba80e4811ba7a3d4ae618e373', 'Author', 'users'),
  topic: belongsTo('c_8bfeeb5bc29c40ac88c9e731acfdfd95', 'Topic', 'boardTopics'),
  replies: hasMany('c_79df2377af244ac4b032a7e99c4c98a8', 'Replies', 'boardReplies'),
  isHidden: boolean('c_a0ff1d505a374ae5993b8bdec38a210d', 'Is Hidden'),
  isEdited: boolean('c_840188219a9c43cdb1d5f87f6d31cfaa', 'Is Edited'),
});

/**
 * `isHidden` and `isEdited` have other ids than in boardPosts, so code must take them from the
 * right handle.
 */
export const boardReplies = defineTable('boardReplies', {
  text: text('c_46c7d48d0bb2458c9c5a4ac92779f7c0', 'Reply Text'),
  image: image('c_26a6b6c92b144b558079ab28ce6e5b1e', 'Image'),
  author: belongsTo('c_444b0369c2db45f0b8d4b92b4b5c16cf', 'Author', 'users'),
  post: belongsTo('c_79df2377af244ac4b032a7e99c4c98a8', 'Board Post', 'boardPosts'),
  isHidden: boolean('c_8f4a54566a574aa49486467fb87be883', 'Is Hidden'),
  isEdited: boolean('c_37ced1f058f244468d5017c24d6e0453', 'Is Edited'),
});
