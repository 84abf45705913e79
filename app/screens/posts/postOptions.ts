/*
 * Builds the two option screens of a social post and the one that deletes it. They need a post in
 * the route. The follow row also reads a user from there, who is optional, so it appears just when
 * somebody other than the current user came along. Saving, following and hiding each have two
 * states, and `eitherOr` shows the first part of its pair while the condition holds.
 */
import { back, go, link, remove, unlink, update } from '../../builder/actions';
import { differs, isNotEmpty } from '../../builder/conditions';
import { icon } from '../../builder/library';
import { among } from '../../builder/lists';
import { at, expectIf, group, inset, label, lower, stack, wide } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { centred, fonts } from '../../builder/theme';
import { me, route } from '../../builder/values';
import { post } from '../../definition/tables/social';
import { users } from '../../definition/tables/users';
import type { ScreenKey } from '../ids';
import { choice, graveChoice } from '../shared/choice';
import { eitherOr, follow, unfollow } from '../shared/follow';
import { guestCard } from '../shared/guestCard';
import { isSaved, saveToggle } from './postCard';
import { postSummary } from './postParts';

const backArrow = icon('back', at(4, 0, 48, 48), 'arrow-back', back(), { iconColor: '@primary' });

const saved = isSaved(route(post));
const saveWord = (text: string) =>
  label(text, at(0, 0, 48, 18), text, { ...fonts.caption, ...centred });

/**
 * The word's box runs from 40 to 58, at the foot of the icon and within the row's 60. The empty
 * style is there to reach the third argument, a box that replaces the default `ROW_END`.
 */
const topLine = group('top', wide(60), [
  backArrow,
  eitherOr('state', at(330, 40, 48, 18), saved, [saveWord('Saved'), saveWord('Save')]),
  saveToggle(saved, {}, at(330, 0, 48, 48)),
]);

const followRow = eitherOr('follow', inset(56), among(me(users.following), route(users)), [
  choice('person', 'Following', unfollow(route(users))),
  choice('person', 'Follow', follow(route(users))),
]);

/**
 * Hiding links the post to the user's own list and 'Undo' unlinks it; the post itself is not
 * changed.
 */
const hideRow = eitherOr('hide', inset(56), among(me(users.hiddenPosts), route(post)), [
  choice('visibility-off', 'Undo', update(me(users), unlink(users.hiddenPosts, route(post)))),
  choice('visibility-off', 'Hide', update(me(users), link(users.hiddenPosts, route(post)))),
]);

/** What can be done about a post: save it, follow its author, report it, hide it. */
const options = (key: ScreenKey, report: ScreenKey) =>
  screen(key, {
    needs: [post],
    body: stack(24, 8, [
      topLine,
      postSummary(88, route(post.author, users.fullName)),
      lower(8, guestCard('Log in to save or hide this post, or to follow its author.')),
      lower(
        8,
        expectIf([isNotEmpty(route(users.id)), differs(route(users), me(users))], followRow),
      ),
      graveChoice('announcement', 'Report', go(report)),
      hideRow,
    ]),
  });

/**
 * The choice removes the post before it goes back, while the arrow leaves without removing it.
 */
const postDeleteOption = screen('postDeleteOption', {
  needs: [post],
  body: stack(24, 8, [
    backArrow,
    lower(12, postSummary(88, route(post.author, users.fullName))),
    lower(8, graveChoice('delete-outline', 'Delete post', [remove(route(post)), back()])),
  ]),
});

/**
 * The two option screens differ in their key and in which list of reasons 'Report' opens.
 */
export const postOptions = [
  options('postOptions', 'report'),
  options('postOptions2', 'report2'),
  postDeleteOption,
];
