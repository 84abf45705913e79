import { descending } from '../../builder/lists';
import { pickedReasonForm, reasonList } from '../shared/reports';

/** Reporting a person: the list of reasons, and the form. */
export const userReports = [
  reasonList('userReport', {
    question: 'Why are you reporting this user?',
    form: 'userReportDescription',
    sort: descending,
  }),
  pickedReasonForm('userReportDescription', 'sns'),
];
