/*
 * Shows the picture of a forum post on a zoom page.
 */
import { forumPost } from '../../definition/tables/forum';
import { zoomPage } from '../shared/zoomPage';

export const forumImageZoom = zoomPage('forumImageZoom', forumPost, forumPost.image);
