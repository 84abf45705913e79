/*
 * Builds the two option sheets for a forum post, which show its name and one choice, to report it.
 * They differ in their key and in the report screen they lead to, so the layout is written once.
 */
import { go } from '../../builder/actions';
import { inset, label, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { fonts } from '../../builder/theme';
import { route } from '../../builder/values';
import { forumPost } from '../../definition/tables/forum';
import type { ScreenKey } from '../ids';
import { backBar } from '../shared/bars';
import { graveChoice } from '../shared/choice';

/** What can be done about a forum post: it can be reported. */
const options = (key: ScreenKey, report: ScreenKey) =>
  screen(key, {
    needs: [forumPost],
    header: [backBar('Options')],
    body: stack(92, 16, [
      label('post', inset(25), route(forumPost.name), fonts.title),
      graveChoice('announcement', 'Report', go(report), go(report, 'modal')),
    ]),
  });

/**
 * On the post pages, the options icon in the author row opens the second sheet; the one beside the
 * title on forumPostDetail opens the first.
 */
export const forumPostOptions = [
  options('forumPostOptions', 'forumPostReport'),
  options('forumPostOptions2', 'forumPostReport2'),
];
