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
import { guestCard, isSignedIn } from '../shared/guestCard';
import { isSaved, saveToggle } from './postCard';
import { postSummary } from './postParts';

const backArrow = icon('back', at(4, 0, 48, 48), 'arrow-back', back(), { iconColor: '@primary' });

const saved = isSaved(route(post));
const saveWord = (text: string) =>
  label(text, at(0, 0, 48, 18), text, { ...fonts.caption, ...centred });

const topLine = group('top', wide(66), [
  backArrow,
  saveToggle(saved, {}, at(330, 0, 48, 48)),
  eitherOr('state', at(330, 48, 48, 18), saved, [saveWord('Saved'), saveWord('Save')]),
]);

const CHOICE = at(48, 4, 294, 48);

const choice = (text: string, tap: Tap, style = {}) =>
  fitContent(
    'LEFT',
    button(text, { ...CHOICE, x: 0, y: 0 }, text, tap, {
      type: 'text',
      upperCase: false,
      ...style,
    }),
  );

const choiceRow = (iconName: string, choices: Part, iconColor = '@primary') =>
  section(iconName, inset(56), cardStyle, [
    icon('icon', at(16, 16, 24, 24), iconName, undefined, { iconColor }),
    choices,
  ]);

const followRow = choiceRow(
  'person',
  eitherOr('follow', CHOICE, among(me(users.following), route(users)), [
    choice('Following', unfollow(route(users))),
    choice('Follow', follow(route(users))),
  ]),
);

const hideRow = choiceRow(
  'visibility-off',
  eitherOr('hide', CHOICE, among(me(users.hiddenPosts), route(post)), [
    choice('Undo', update(me(users), unlink(users.hiddenPosts, route(post)))),
    choice('Hide', update(me(users), link(users.hiddenPosts, route(post)))),
  ]),
);

const reportRow = (report: ScreenKey) =>
  choiceRow(
    'announcement',
    group('report', CHOICE, [
      choice('Report', go(report), { upperCase: true, primaryColor: colors.error }),
    ]),
    colors.error,
  );

/** What can be done about a post: save it, follow its author, report it, hide it. */
const options = (key: ScreenKey, report: ScreenKey) =>
  screen(key, {
    needs: [post],
    body: stack(24, 8, [
      topLine,
      postSummary(88, route(post.author, users.fullName)),
      lower(8, guestCard('Log in to save or hide this post, or to follow its author.')),
      lower(8, expectIf([isSignedIn, isNotEmpty(route(users.id))], followRow)),
      reportRow(report),
      expectIf(isSignedIn, hideRow),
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
