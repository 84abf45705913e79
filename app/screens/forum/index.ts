/*
 * Gathers the forum's screens into one list; the post pages and the option sheets come as lists
 * and are spread.
 */
import { createForumPost } from './createForumPost';
import { forum, forumCategoryPosts } from './forum';
import { forumImageZoom } from './forumImageZoom';
import { forumPostOptions } from './forumPostOptions';
import { forumPostPages } from './forumPostPage';
import { forumPostSearch } from './forumPostSearch';

export const screens = [
  forum,
  forumCategoryPosts,
  forumPostSearch,
  createForumPost,
  ...forumPostPages,
  ...forumPostOptions,
  forumImageZoom,
];
