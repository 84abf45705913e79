import { memberErrands } from './testing/errands/memberErrands';
import { compareLuck } from './testing/misfortune';

compareLuck(memberErrands);
