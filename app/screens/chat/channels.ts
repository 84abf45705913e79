import { set, update, type Step } from '../../builder/actions';
import { equals, isNotEmpty } from '../../builder/conditions';
import { all } from '../../builder/lists';
import { me, type Content } from '../../builder/values';
import { channels } from '../../definition/tables/messages';
import { users } from '../../definition/tables/users';

/** The open channel is not in the route: the user's record remembers it. */
export const openChannelId = me(users.currentChannelId);

/** Without it a filter on the open channel is left out, and lets every channel through. */
export const hasOpenChannel = isNotEmpty(openChannelId);

export const openChannel = all(channels, { where: equals(channels.id, openChannelId), limit: 1 });

export const switchTo = (id: Content): Step => update(me(users), set(users.currentChannelId, id));
