import { comparators } from '../../lib/platformConstants';
import type { Comparator } from '../../lib/types';
import type { Content, Test } from './values';

type Tested = Test['tested'];

const test =
  (comparator: Comparator) =>
  (tested: Tested): Test => ({ tested, comparator });

const compare =
  (comparator: Comparator) =>
  (tested: Tested, comparison: Content): Test => ({ tested, comparator, comparison });

export const isEmpty = test(comparators.EQUAL);
export const isNotEmpty = test(comparators.NOT_EQUAL);
export const isTrue = test(comparators.TRUE);
export const isFalse = test(comparators.FALSE);

export const equals = compare(comparators.EQUAL);
export const differs = compare(comparators.NOT_EQUAL);
export const isLess = compare(comparators.LESS);
export const isMore = compare(comparators.GREATER);
export const isAtLeast = compare(comparators.GREATER_OR_EQUAL);
export const isAtMost = compare(comparators.LESS_OR_EQUAL);
/** Looks for a text in a text. */
export const includes = compare(comparators.CONTAINS);
/** Whether two texts are the same, in capitals or not. */
export const matches = compare(comparators.MATCHES);
/** Looks for a record in a list. */
export const holds = compare(comparators.LIST_CONTAINS);
export const lacks = compare(comparators.LIST_NOT_CONTAINS);

/** A test; tests that must all hold; or several lists of them, of which one must hold. */
export type Rule = Test | Test[] | Test[][];

function toGroups(rule: Rule): Test[][] {
  if (!Array.isArray(rule)) return [[rule]];
  return Array.isArray(rule[0]) ? (rule as Test[][]) : [rule as Test[]];
}

/** What holds where both rules hold. */
export const both = (first: Rule = [], second: Rule = []): Test[][] =>
  toGroups(first)
    .flatMap((tests) => toGroups(second).map((others) => [...tests, ...others]))
    .filter((tests) => tests.length > 0);
