/*
 * Passes the shopper's errands to the shared comparison of haste.
 */
import { shopperErrands } from './testing/errands/shopperErrands';
import { compareHaste } from './testing/impatience';

compareHaste(shopperErrands);
