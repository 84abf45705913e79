import { back } from '../../builder/actions';
import { icon, imageZoom } from '../../builder/library';
import { at } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { route } from '../../builder/values';
import { forumPost } from '../../definition/tables/forum';

/** The picture of a forum post, to look at closely. */
export const forumImageZoom = screen('forumImageZoom', {
  needs: [forumPost],
  backgroundColor: '@primaryDark',
  statusBar: 'light',
  header: [icon('close', at(8, 44, 48, 48), 'clear', back(), { iconColor: '@secondary' })],
  backdrop: [imageZoom('image', at(0, 105, 390, 614), route(forumPost.image))],
});
