/*
 * Gathers the screens for posts into one array. Modules that export an array are spread and single
 * screens stand as they are, so the entry has to change when a module goes from one to the other.
 */
import { createPost } from './createPost';
import { commentsModal, createPostComment } from './feedComments';
import { feeds } from './feeds';
import { myPosts, postList } from './postLists';
import { postOptions } from './postOptions';
import { postPages } from './postPage';
import { postSearches } from './postSearch';
import { savedPosts } from './savedPosts';
import { sns } from './sns';
import { writeComments } from './writeComment';
import { editPost, newPost } from './writePost';

export const screens = [
  sns,
  myPosts,
  postList,
  ...postPages,
  savedPosts,
  ...postSearches,
  ...postOptions,
  ...writeComments,
  createPost,
  ...feeds,
  commentsModal,
  createPostComment,
  newPost,
  editPost,
];
