/*
 * Passes the member's errands to the shared comparison of haste.
 */
import { memberErrands } from './testing/errands/memberErrands';
import { compareHaste } from './testing/impatience';

compareHaste(memberErrands);
