/*
 * Describes forum categories, their posts, and the comments and images under a post. The hasMany
 * end and the belongsTo end of a link repeat one field id. Targets are given as table keys, so
 * tables can point at each other in a circle without importing one another.
 */
import { belongsTo, date, defineTable, hasMany, image, manyToMany, text } from './defineTable';

export const forumCategories = defineTable('forumCategories', {
  name: text('c_5i9vavkkj5hqgeqdzquz4ws6a', 'Name'),
  image: image('c_cy0eqxywpn211hqtyf04o6jpr', 'Image'),
  posts: hasMany('c_7065mqefjyjnsrphvgndg8ldt', 'Forum Posts', 'forumPost'),
});

/**
 * `likedBy` leads to one user here but to many in forumComments. `reports` is unlisted: it stays
 * among the stored fields and is left out of `orderedFields`.
 */
export const forumPost = defineTable('forumPost', {
  name: text('c_4k6yck2niabasnop9dgkflyhd', 'Name'),
  image: image('c_bg9surci7dqtiqviah0fcplts', 'Post Image'),
  time: date('c_2u9hha2lw0pqvyb14vgxuhn6e', 'Date and Time Posted'),
  content: text('c_echqdugoyrramsajosyrv6uax', 'Post Content'),
  linkedProducts: manyToMany('c_5sbf8rqi6u8sxeryuumqvbifa', 'Linked Products', 'product'),
  comments: hasMany('c_28ziel4073kfctzz2hcpb8ddx', 'Forum Comments', 'forumComments'),
  likedBy: belongsTo('c_21uvckzdvet1pj0kfc22en3k7', 'Liked by', 'users'),
  category: belongsTo('c_7065mqefjyjnsrphvgndg8ldt', 'Forum Category', 'forumCategories'),
  images: hasMany('c_9vbgziskud5f1kxwi5dg7s0ca', 'Forum Post Images', 'forumPostImages'),
  author: belongsTo('c_atrrdl3unlo3i89tqmx8e955p', 'Post Created By: User', 'users'),
  reports: hasMany('c_h1pes7wjwakpff4fhjzq221x3', 'Post Reports', 'postReports', {
    unlisted: true,
  }),
});

export const forumComments = defineTable('forumComments', {
  content: text('c_dkop95mlaq1gf8f98hgnh5tyq', 'Comment Content'),
  image: image('c_1bewom82zwsv14qnkn6cegppz', 'Comment Image'),
  post: belongsTo('c_28ziel4073kfctzz2hcpb8ddx', 'Forum Post', 'forumPost'),
  time: date('c_auctpuc7l1h0slyezvt0wlnv5', 'Date and Time Posted'),
  author: belongsTo('c_3k8siprnbjhq8k0hr4bhlazpj', 'User', 'users'),
  likedBy: hasMany('c_c7m8crrptaqyj82em4913bnq2', 'Liked By', 'users'),
});

/**
 * The link to the post is the sole own field, so it is also the one stored as primary.
 */
export const forumPostImages = defineTable('forumPostImages', {
  post: belongsTo('c_9vbgziskud5f1kxwi5dg7s0ca', 'Forum Post', 'forumPost'),
});
