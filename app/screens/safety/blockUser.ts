/*
 * Asks before a person is blocked or unblocked, and carries out the answer. Each question is plain
 * data: a verb, the effects to list and the steps for a yes. `ask` turns it into a screen about
 * the user of the route. A block is kept twice, as a record of its own and as a link in the user's
 * `blocked`, so both sets of steps have to change the two together.
 */
import {
  back,
  create,
  go,
  link,
  remove,
  set,
  unlink,
  update,
  when,
  type Step,
} from '../../builder/actions';
import { equals, isFalse } from '../../builder/conditions';
import { button, icon } from '../../builder/library';
import { among, first, listed } from '../../builder/lists';
import { at, group, inset, label, lower, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { centred, colors, fonts } from '../../builder/theme';
import { commas, me, route } from '../../builder/values';
import { block } from '../../definition/tables/social';
import { users } from '../../definition/tables/users';
import type { ScreenKey } from '../ids';
import { backBar } from '../shared/bars';
import { portrait } from '../shared/people';
import { textLink } from '../shared/texts';

/**
 * What one question has of its own; the layout is the same for all.
 */
interface Question {
  /**
   * Opens the question and labels the button.
   */
  verb: string;
  /** What follows from a yes, each line under the name of its icon. */
  effects: Record<string, string>;
  /**
   * Run by the button in this order, with the move to another screen last.
   */
  steps: Step[];
}

/**
 * The test comes before the link on purpose: once the person is among `blocked`, no record would
 * be made. For somebody already blocked it prevents a second record.
 */
const blocking: Question = {
  verb: 'Block',
  effects: {
    'visibility-off': "They won't be able to find your profile or content on KORVE",
    'notifications-off': "They won't be notified that you blocked them.",
    settings: 'You can unblock them anytime in Settings.',
  },
  steps: [
    when(
      isFalse(among(me(users.blocked), route(users))),
      create(
        block,
        set(block.userId, ['', commas(route(users.id)), '']),
        set(block.isBlocked, true),
        set(block.blockingUser, me(users)),
        set(block.blockedUser, route(users)),
      ),
    ),
    update(me(users), link(users.blocked, route(users))),
    go('sns', 'float_down'),
  ],
};

/**
 * The user's own blocks of this person; blocks that others have made are not touched.
 */
const ourBlocks = listed(me(users.blocksMade), { where: equals(block.blockedUser, route(users)) });

/**
 * Takes away the record as well as the link. If the link stayed, the person would still count as
 * blocked, and blocking them again would make no record.
 */
const unblocking: Question = {
  verb: 'Unblock',
  effects: {
    'notifications-off': "They won't be notified that you unblocked them.",
    settings: 'You can block them again anytime in Settings.',
  },
  steps: [
    remove(first(ourBlocks, block.id)),
    update(me(users), unlink(users.blocked, route(users))),
    back(),
  ],
};

/**
 * The key is both the name of the group and the name of the icon, so it has to be an icon that
 * exists. `undefined` leaves the icon without a tap.
 */
const effect = ([name, text]: [string, string]) =>
  group(name, inset(24, 32), [
    icon('icon', at(0, 0, 24, 24), name, undefined, { iconColor: colors.muted }),
    label('text', at(40, 1, 286, 21), text, fonts.body),
  ]);

/**
 * The effects appear in the order in which they are written, since `Object.entries` keeps it for
 * names like these. The link under the button goes back without running any step.
 */
const ask = (key: ScreenKey, title: string, { verb, effects, steps }: Question) =>
  screen(key, {
    needs: [users],
    header: [backBar(title)],
    body: stack(108, 16, [
      portrait('picture', at(151, 0, 88, 88), route(users.profilePicture)),
      label('question', inset(28), [`${verb}\u00a0`, route(users.fullName), '?'], {
        ...fonts.amount,
        ...centred,
      }),
      ...Object.entries(effects).map(effect),
      lower(16, button('yes', inset(48), verb, steps)),
      textLink('back', inset(44), 'Go back', back(), centred),
    ]),
  });

/** The questions before somebody is blocked, and unblocked. */
export const blockQuestions = [
  ask('blockUser', '', blocking),
  ask('blockUser2', 'Screen Title', blocking),
  ask('unblockUser', '', unblocking),
];
