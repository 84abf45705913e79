/*
 * Builds the screens for filing a report, from the list of reasons to the form that creates the
 * record. Tapping a listed reason leads to a form that reads its heading and explanation from the
 * route, while other forms get theirs as fixed values. Both kinds go through `reportForm`, which
 * takes the reported subject from the route, adds the time and moves on to the next screen.
 */
import { back, go } from '../../builder/actions';
import { field, form, hidden } from '../../builder/forms';
import { simpleList } from '../../builder/libraryLists';
import { all, ascending } from '../../builder/lists';
import { inset, label, stack, wide, type Part } from '../../builder/parts';
import { screen, type Screen } from '../../builder/screen';
import { centred, fonts } from '../../builder/theme';
import { now, route, row, type Content } from '../../builder/values';
import { forumPost } from '../../definition/tables/forum';
import { post, postReports, reportTypes } from '../../definition/tables/social';
import { users } from '../../definition/tables/users';
import type { ScreenKey } from '../ids';
import { backBar } from './bars';
import { guestCard } from './guestCard';
import { note, textLink } from './texts';

/**
 * This promise rests on `reportForm`, which writes no field for the signed-in user. Adding one
 * there would make the sentence untrue.
 */
const ANONYMITY =
  "Your report is anonymous, except if you're reporting an intellectual property infringement. If someone is in immediate danger, call the local emergency services - don't wait.";

interface ReasonListSettings {
  /**
   * Stands as the title above the list; the header says "Report" whatever is asked.
   */
  question: string;
  /** The form that a row opens. */
  form: ScreenKey;
  /**
   * A function, not a direction: `reasonList` calls it with the id of the report types, so a
   * caller can turn the order round but not sort by another field. Left out, ids 1, 2, 3 appear in
   * that order.
   */
  sort?: typeof ascending;
}

/** The first step of a report: why? */
export const reasonList = (
  key: ScreenKey,
  { question, form, sort = ascending }: ReasonListSettings,
): Screen =>
  screen(key, {
    header: [backBar('Report')],
    body: stack(92, 8, [
      label('question', inset(25), question, fonts.title),
      note('anonymity', ANONYMITY, inset(80)),
      simpleList('reasons', wide(560), {
        records: all(reportTypes, { sort: sort(reportTypes.id), paged: true }),
        firstLine: row(reportTypes.name),
        onPress: go(form),
        button: { icon: 'chevron-right', action: go('postReportDescription') },
      }),
    ]),
  });

/**
 * Either plain text or a read fits here, which lets picked and fixed reasons share one form.
 */
interface Reason {
  name: Content;
  /**
   * Goes above the input in a box 126 high, so check that height when a text gets longer.
   */
  description: Content;
}

/** A report is about what the route holds: the way in has cleared all else. It names no reporter. */
const reportForm = (key: ScreenKey, reason: Reason, next: ScreenKey, ...more: Part[]): Screen =>
  screen(key, {
    about: [post, users, forumPost],
    header: [backBar(reason.name)],
    body: stack(92, 16, [
      guestCard('Log in or create an account to send a report.'),
      label('description', inset(126), reason.description, fonts.body),
      form('form', inset(190), {
        does: 'new',
        table: postReports,
        fields: [
          field(postReports.text, 'Post Report', {
            placeholder: 'Description...',
            required: true,
            multiline: true,
          }),
        ],
        hiddenFields: [
          hidden(postReports.post, route(post)),
          hidden(postReports.user, route(users)),
          hidden(postReports.date, now()),
          hidden(postReports.forumPost, route(forumPost)),
        ],
        submit: 'Submit',
        then: go(next, 'float_down'),
      }),
      ...more,
    ]),
  });

/**
 * These are reads, so one form serves whichever reason the route holds. A screen opened without a
 * picked reason needs `fixedReasonForms` instead, which brings its own texts.
 */
const pickedReason = { name: route(reportTypes.name), description: route(reportTypes.description) };

/** The form for the reason that was picked from a list; `next` opens once the report is filed. */
export const pickedReasonForm = (key: ScreenKey, next: ScreenKey): Screen =>
  reportForm(key, pickedReason, next, textLink('back', inset(44), 'Go back', back(), centred));

/** A form for each row of a table of screens and their reasons. */
export const fixedReasonForms = (next: ScreenKey, rows: [ScreenKey, Reason][]): Screen[] =>
  rows.map(([key, reason]) => reportForm(key, reason, next));
