/*
 * Declares the tables for what users publish and how others respond: posts with comments, replies
 * and reports, a separate feed, and the log of blocks. Both ends of a relation share one id, also
 * across files, as with the products linked to a post. Most of the links to `users` are lists of
 * people, one relation for each kind of response, so liking, saving and hiding a post do not
 * affect each other.
 */
import {
  belongsTo,
  boolean,
  date,
  dateOnly,
  defineTable,
  hasMany,
  image,
  manyToMany,
  manyToManyReverse,
  text,
} from './defineTable';

/**
 * The four product links are four relations, not one ordered list. Each has its own partner in
 * `product`: a product set as `linkedProducts2` shows up under `postsLinked2` and not under
 * `postsLinked1`, so finding every post about a product means reading all four. A like of the
 * caption is also kept apart from a like of the post.
 */
export const post = defineTable('post', {
  caption: text('c_72q9ad17744bay3ix11z90z59', 'Caption'),
  image: image('c_8ucufii3iv9i3he8vnlzlf8nr', 'Image'),
  author: belongsTo('c_dpx6o6sbnb0rwjd3j8lc3cwqm', 'Post Created by Users', 'users'),
  likedBy: manyToMany('c_9mzmw0bizqw19tkzxivzx6xwo', 'Liked by:', 'users'),
  time: date('c_046ktsdvrjj4ehg64y5og8rr3', 'Date & Time'),
  comments: hasMany('c_05x5h0gs3ciq88ng6plkf64wd', 'Comments', 'comments'),
  linkedProducts1: manyToMany('c_971ofqa6yxg11wvuper4x2wz5', 'Linked Product 1', 'product'),
  images: hasMany('c_4tappk3k2z1o4i050jtl1ye7b', 'Post Images', 'postImages'),
  captionLikedBy: manyToMany('c_2pkg31ny6srt9p3oacsu2v1x5', 'Caption Liked By', 'users'),
  reportedBy: manyToMany('c_ev4z6fys7cfaiimc96eassfkh', 'User Report', 'users'),
  hiddenBy: manyToManyReverse('c_2dr0exxztxnxs6z6jbo3f7j0v', 'Users', 'users'),
  reports: hasMany('c_4lmftekdh22ww1j3f8b4i3zoq', 'Post Reports', 'postReports'),
  savedBy: manyToManyReverse('c_5k9xri81fd3aqnioxib7dcgv5', 'Users', 'users'),
  linkedProducts2: manyToMany('c_3c4w5c321n6rs6r0guj0mj42g', 'Linked Product 2', 'product'),
  linkedProducts3: manyToMany('c_89oq42fze2xaex0xggasafgl5', 'Linked Product 3', 'product'),
  linkedProducts4: manyToMany('c_6vuxaw1pxf72ijubwzg3w6vm1', 'Linked Product 4', 'product'),
});

/**
 * Ties a post to a user through two links and holds no other column. The post's own `image` column
 * is separate from the list that these records form.
 */
export const postImages = defineTable('postImages', {
  post: belongsTo('c_4tappk3k2z1o4i050jtl1ye7b', 'Post', 'post'),
  owner: belongsTo('c_9wux0k9ja5b0wudirbr3n6dxu', 'User', 'users'),
});

/**
 * A comment belongs to one post and one author, while its likes are a list of users. `time` holds
 * date and time; `newProperty` holds a date without a time, so the two cannot stand in for each
 * other.
 */
export const comments = defineTable('comments', {
  content: text('c_d6dwt5ju95982ve5l7vdv3t6f', 'Content'),
  image: image('c_9fv1co5mth99ysr1z4gtoj1el', 'Image'),
  newProperty: dateOnly('c_7li8nfiwuhbojkq15k6gadxai', 'New Property'),
  time: date('c_5e9lp4gyni7bwae1z3b41cuss', 'Date & Time'),
  post: belongsTo('c_05x5h0gs3ciq88ng6plkf64wd', 'Post', 'post'),
  author: belongsTo('c_e637azrr5fsk4aabjfxp1pzw8', "Comment's Author", 'users'),
  likedBy: manyToMany('c_9lcedyy258zgrheb7er55mk5t', 'Liked By', 'users'),
  replies: hasMany('c_3ze6aspqofsbb92403ja49ks8', 'Comments Replies', 'commentsReplies', {
    unlisted: true,
  }),
});

/**
 * The far end of `comments.replies`. The link to its comment is the only column, so a reply
 * declares neither text nor author here.
 */
export const commentsReplies = defineTable('commentsReplies', {
  comment: belongsTo('c_3ze6aspqofsbb92403ja49ks8', 'Comment', 'comments'),
});

/** Reports of posts, forum posts and people: `user` is the author or the person reported. */
export const postReports = defineTable('postReports', {
  text: text('c_4cfrvjecs02outtkzfsfp1cu1', 'Post Report'),
  post: belongsTo('c_4lmftekdh22ww1j3f8b4i3zoq', 'Post', 'post'),
  forumPost: belongsTo('c_h1pes7wjwakpff4fhjzq221x3', 'Forum Post', 'forumPost'),
  user: belongsTo('c_39orlons16w3pmp1xlaznqx6u', 'User', 'users'),
  date: date('c_d76epj1nakjzu0utilefa5j45', 'Report Date'),
});

/**
 * Stands alone: no relation leads from here to `postReports`, whose `text` is a column of its own.
 * Renaming a type therefore leaves existing reports as they are.
 */
export const reportTypes = defineTable('reportTypes', {
  name: text('c_7kz5v5pk6aw6v9erj4wtok27n', 'Report Type Name'),
  description: text('c_1yy7lz2f4x97eudlri97ujhzt', 'Report Type Description'),
});

/** The second feed, which shares no record with the first. */
export const feedPosts = defineTable('feedPosts', {
  text: text('c_d1477ac1860e40cbb7a5195bdbdd89c7', 'Text'),
  image: image('c_e467b614684543f0a9ab30bd7264ddb9', 'Image'),
  author: belongsTo('c_27471257a33742beb09b041c01f6806e', 'Posted By', 'users'),
  comments: hasMany('c_a54786351ca74983ab8a889e1e62df66', 'Post Comments', 'feedComments'),
  likedBy: manyToManyReverse('c_e1f9559da876443d99bcf99b5b13559c', 'Likes', 'users'),
  bookmarkedBy: manyToManyReverse('c_e2b1f569ba70422ea93bbb20d2237353', 'Bookmarks', 'users'),
});

/**
 * `author` is the one user who wrote the comment; `users` is a different relation with an id of
 * its own, and setting one does not fill the other.
 */
export const feedComments = defineTable('feedComments', {
  text: text('c_83704d7e5dd342838d9a046bad534a78', 'Text'),
  author: belongsTo('c_48c1cd5b1a6f4d228e8e93ce4ae0e808', 'Commented By', 'users'),
  post: belongsTo('c_a54786351ca74983ab8a889e1e62df66', 'Feed Post', 'feedPosts'),
  users: hasMany('c_97ri3k71vb4t6rk9ceuy4qni9', 'Users', 'users'),
});

/** The log of blocks; `users.blocked` decides who is blocked. */
export const block = defineTable('block', {
  userId: text('c_dnyn2siqw206jm3qllpav04yu', 'User ID'),
  isBlocked: boolean('c_3k4ver87as8z639pct6s8s6sm', 'Is Blocked?'),
  // The screen that follows a block gets the first of the two as its user.
  blockedUser: belongsTo('c_0tbac2geb0xlqimpjin51euxc', 'Blocked User', 'users'),
  blockingUser: belongsTo('c_8yor8g17gfl41rfzlaqjdgj73', 'Blocking User', 'users'),
  users: manyToManyReverse('c_8ldpm35rgwgxv6fvb1houw16u', 'Users', 'users', { unlisted: true }),
});
