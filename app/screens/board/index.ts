/*
 * Gathers the board's screens into one array; sheets is an array itself and is therefore spread.
 */
import { allTopics } from './allTopics';
import { hiddenPosts, hiddenReplies } from './hidden';
import { postDetail } from './postDetail';
import { sheets } from './sheets';
import { topicPosts, topicPosts2 } from './topicPosts';

export const screens = [
  allTopics,
  topicPosts,
  topicPosts2,
  postDetail,
  hiddenPosts,
  hiddenReplies,
  ...sheets,
];
