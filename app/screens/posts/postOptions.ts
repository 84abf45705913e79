import { back, go, link, remove, unlink, update, type Tap } from '../../builder/actions';
import { isNotEmpty } from '../../builder/conditions';
import { button, icon } from '../../builder/library';
import { among } from '../../builder/lists';
import {
  at,
  expectIf,
  fitContent,
  group,
  inset,
  label,
  lower,
  section,
  stack,
  wide,
  type Part,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { cardStyle, centred, colors, fonts } from '../../builder/theme';
import { me, route } from '../../builder/values';
import { post } from '../../definition/tables/social';
import { users } from '../../definition/tables/users';
import type { ScreenKey } from '../ids';
import { eitherOr, follow, unfollow } from '../shared/follow';
import { guestCard } from '../shared/guestCard';
import { isSaved, saveToggle } from './postCard';
import { postSummary } from './postParts';

const backArrow = icon('back', at(4, 0, 48, 48), 'arrow-back', back(), { iconColor: '@primary' });

const saved = isSaved(route(post));
const saveWord = (text: string) =>
  label(text, at(0, 0, 48, 18), text, { ...fonts.caption, ...centred });

const topLine = group('top', wide(60), [
  backArrow,
  eitherOr('state', at(330, 40, 48, 18), saved, [saveWord('Saved'), saveWord('Save')]),
  saveToggle(saved, {}, at(330, 0, 48, 48)),
]);

/** An icon and a button on a card, all of which takes the tap. */
const choice = (iconName: string, text: string, tap: Tap, isWarning = false): Part => {
  const color = isWarning ? colors.error : '@primary';
  const look = { type: 'text', upperCase: isWarning, primaryColor: color } as const;
  return section(
    text,
    at(0, 0, 358, 56),
    cardStyle,
    [
      icon('icon', at(16, 16, 24, 24), iconName, undefined, { iconColor: color }),
      fitContent('LEFT', button('button', at(48, 4, 294, 48), text, tap, look)),
    ],
    tap,
  );
};

const followRow = eitherOr('follow', inset(56), among(me(users.following), route(users)), [
  choice('person', 'Following', unfollow(route(users))),
  choice('person', 'Follow', follow(route(users))),
]);

const reportRow = (report: ScreenKey) =>
  group('report', inset(56), [choice('announcement', 'Report', go(report), true)]);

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
      lower(8, expectIf(isNotEmpty(route(users.id)), followRow)),
      reportRow(report),
      hideRow,
    ]),
  });

const postDeleteOption = screen('postDeleteOption', {
  needs: [post],
  body: stack(24, 24, [
    backArrow,
    section(
      'delete',
      inset(56),
      cardStyle,
      [
        icon('icon', at(118, 16, 24, 24), 'delete-outline', undefined, { iconColor: colors.error }),
        label('text', at(150, 17, 120, 22), 'Delete post', { ...fonts.row, color: colors.error }),
      ],
      [remove(route(post)), back()],
    ),
  ]),
});

export const postOptions = [
  options('postOptions', 'report'),
  options('postOptions2', 'report2'),
  postDeleteOption,
];
