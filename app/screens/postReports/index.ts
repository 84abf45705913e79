/*
 * Gathers the post report screens and their closing confirmation into one array.
 */
import { reports } from './reports';
import { reportSubmitted } from './reportSubmitted';

export const screens = [...reports, reportSubmitted];
