/*
 * Gathers the screens of this folder into one flat array, spreading in the modules that export
 * several.
 */
import { blockedUsers } from './blockedUsers';
import { blockQuestions } from './blockUser';
import { profileReportOptions } from './profileReportOptions';
import { safety } from './safety';
import { userReports } from './userReport';

export const screens = [
  ...profileReportOptions,
  ...userReports,
  ...blockQuestions,
  blockedUsers,
  safety,
];
