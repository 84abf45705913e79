import { reasons } from '../shared/reportReasons';
import { fixedReasonForms, pickedReasonForm, reasonList } from '../shared/reports';

/** Reporting a social post: the lists of reasons, and the forms. */
export const reports = [
  ...(['report', 'report2'] as const).map((key) =>
    reasonList(key, {
      question: 'Why are you reporting this post?',
      form: 'postReportDescription2',
    }),
  ),
  pickedReasonForm('postReportDescription', 'reportSubmitted'),
  pickedReasonForm('postReportDescription2', 'reportSubmitted'),
  ...fixedReasonForms('reportSubmitted', [
    ['reportNo2', reasons.spam],
    ['reportNo6', reasons.bullying],
    ['reportNo7', reasons.fraud],
    ['reportNo9', reasons.property],
    ['reportNo11', reasons.selfInjury],
    ['reportNo12', reasons.eating],
  ]),
];
