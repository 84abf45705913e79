/*
 * Builds two screens from one template, so that a change to the person's row or the options
 * reaches both. The person comes from the route, which is why `needs` names the users table:
 * picture, names and the shared text are all read from there. Block and Report lead on to other
 * screens, and nothing is written here.
 */
import { back, go, share, type Step } from '../../builder/actions';
import { inset, lower, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { centred, colors } from '../../builder/theme';
import { route } from '../../builder/values';
import { users } from '../../definition/tables/users';
import type { ScreenKey } from '../ids';
import { backBar } from '../shared/bars';
import { optionRow } from '../shared/menuRow';
import { fullNameOf, nameOf, personRow } from '../shared/people';
import { textLink } from '../shared/texts';

/** What can be done about somebody else's profile. */
const options = (key: ScreenKey, title: string, block: Step) =>
  screen(key, {
    needs: [users],
    header: [backBar(title)],
    body: stack(88, 0, [
      personRow('person', inset(64), {
        picture: route(users.profilePicture),
        name: nameOf(route(users)),
        detail: fullNameOf(route(users)),
      }),
      lower(8, optionRow('block', 'Block', block, colors.error)),
      optionRow('flag', 'Report', go('userReport'), colors.error),
      optionRow('ios-share', 'Share this profile', share(nameOf(route(users)))),
      lower(16, textLink('back', inset(44), 'Go back', back(), centred)),
    ]),
  });

/**
 * The two differ in key, title and block step: the first slides `blockUser` up, the second opens
 * `blockUser2` without naming a transition.
 */
export const profileReportOptions = [
  options('profileReportOptions', '', go('blockUser', 'slide_up')),
  options('profileReportOptions2', 'Screen Title', go('blockUser2')),
];
