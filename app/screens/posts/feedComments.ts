/*
 * Offers two ways to comment on a post of the feed: a sheet that also lists the comments so far,
 * and a screen with just the field. Both use the same `comment` action and the same guest card,
 * and both need a feed post in the route, since the new comment is attached to it.
 */
import { back, create, set, when } from '../../builder/actions';
import { isNotEmpty } from '../../builder/conditions';
import { button, icon } from '../../builder/library';
import { simpleList } from '../../builder/libraryLists';
import { ascending, listed } from '../../builder/lists';
import { at, input, inset, stack, wide } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { formatted, me, route, row, typed, withPlaceholder } from '../../builder/values';
import { images } from '../../definition/images';
import { feedComments, feedPosts } from '../../definition/tables/social';
import { users } from '../../definition/tables/users';
import { guestCard } from '../shared/guestCard';
import { sheet } from '../shared/overlays';

/**
 * Names the input on both screens and is what `typed` looks it up by, so an input under another
 * name would leave the action without its text.
 */
const COMMENT = 'comment';

/**
 * With the field empty the condition fails and nothing is created. Otherwise the record gets the
 * text, the user as its author and the post from the route.
 */
const comment = when(
  isNotEmpty(typed(COMMENT)),
  create(
    feedComments,
    set(feedComments.text, typed(COMMENT)),
    set(feedComments.author, me(users)),
    set(feedComments.post, route(feedPosts)),
  ),
);

const invitation = guestCard('Log in or create an account to comment.');

/** The comments on a post of the feed, the oldest first, under the field for one more. */
export const commentsModal = sheet('commentsModal', {
  needs: [feedPosts],
  title: 'Comments',
  parts: stack(16, 12, [
    input(COMMENT, inset(72), { placeholder: 'Enter Comment', multiline: true }),
    button('post', inset(48), 'Post', comment),
    invitation,
    simpleList('comments', wide(144), {
      records: listed(route(feedPosts.comments), {
        sort: ascending(feedComments.createdAt),
        paged: true,
      }),
      firstLine: [
        row(feedComments.author, users.fullName),
        '\u00a0-\u00a0',
        formatted(row(feedComments.createdAt), 'relativeDate'),
      ],
      secondLine: row(feedComments.text),
      subtitleLines: 3,
      emptyText: 'No comments yet',
      avatar: {
        image: withPlaceholder(row(feedComments.author, users.avatar), images.avatarPlaceholder),
      },
    }),
  ]),
});

/**
 * Brings its own back arrow, as it sets no header.
 */
export const createPostComment = screen('createPostComment', {
  needs: [feedPosts],
  body: stack(28, 16, [
    icon('back', at(4, 0, 48, 48), 'arrow-back', back(), { iconColor: '@primary' }),
    input(COMMENT, inset(48), { placeholder: 'Write Comment...' }),
    button('share', inset(48), 'Share', comment),
    invitation,
  ]),
});
