import { reasons } from '../shared/reportReasons';
import { fixedReasonForms, pickedReasonForm, reasonList } from '../shared/reports';

/** Reporting a forum post: the lists of reasons, and the forms, which lead back to the post. */
export const screens = [
  reasonList('forumPostReport', {
    question: 'Why are you reporting this forum post?',
    form: 'forumReportDescription',
  }),
  reasonList('forumPostReport2', {
    question: 'Why are you reporting this post?',
    form: 'forumReportDescription2',
  }),
  pickedReasonForm('forumReportDescription', 'forumPostDetail'),
  pickedReasonForm('forumReportDescription2', 'forumPostDetail'),
  ...fixedReasonForms('forumPostDetail', [
    ['forumReportNo2', reasons.spam],
    ['forumReportNo2Copy', reasons.spam],
    ['forumReportNo3', reasons.nudity],
    ['forumReportNo3Copy', reasons.nudity],
    ['forumReportNo4Copy', reasons.hate],
    ['forumReportNo6', reasons.bullying],
    ['forumReportNo7', reasons.fraud],
    ['forumReportNo7Copy', reasons.fraud],
    ['forumReportNo8Copy', reasons.violence],
    ['forumReportNo9', reasons.property],
    ['forumReportNo9Copy', reasons.property],
    ['forumReportNo10', reasons.goods],
    ['forumReportNo11', reasons.selfInjury],
    ['forumReportNo11Copy', reasons.selfInjury],
    ['forumReportNo12', reasons.eating],
    ['forumReportNo12Copy', reasons.eating],
  ]),
];
