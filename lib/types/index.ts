/**
 * The format of an app definition: plain data that can be saved, sent and checked. Everything that
 * writes a definition (`app`) or reads one (`lib`, `services`) takes its types from here.
 */
export type * from './actions';
export type * from './app';
export type * from './attributes';
export type * from './basics';
export type * from './manifests';
export type * from './objects';
export type * from './screens';
export type * from './tables';
export type * from './values';
