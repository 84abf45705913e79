import { go } from '../../builder/actions';
import { button, icon } from '../../builder/library';
import { at, inset, label, section, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { cardStyle, colors, fonts } from '../../builder/theme';
import { route } from '../../builder/values';
import { forumPost } from '../../definition/tables/forum';
import type { ScreenKey } from '../ids';
import { backBar } from '../shared/bars';

/** What can be done about a forum post: it can be reported. */
const options = (key: ScreenKey, report: ScreenKey) =>
  screen(key, {
    needs: [forumPost],
    header: [backBar('Options')],
    body: stack(92, 16, [
      label('post', inset(25), route(forumPost.name), fonts.title),
      section(
        'report',
        inset(56),
        { ...cardStyle, accessibilityLabel: 'Report this post' },
        [
          icon('icon', at(16, 15, 26, 26), 'announcement', undefined, {
            iconSize: 26,
            iconColor: colors.error,
          }),
          button('button', at(46, 4, 96, 48), 'Report', go(report), {
            type: 'text',
            primaryColor: colors.error,
          }),
        ],
        go(report, 'modal'),
      ),
    ]),
  });

export const forumPostOptions = [
  options('forumPostOptions', 'forumPostReport'),
  options('forumPostOptions2', 'forumPostReport2'),
];
