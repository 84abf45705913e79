/*
 * Runs the shopper's errands through compareLuck, just as they are defined.
 */
import { shopperErrands } from './testing/errands/shopperErrands';
import { compareLuck } from './testing/misfortune';

compareLuck(shopperErrands);
