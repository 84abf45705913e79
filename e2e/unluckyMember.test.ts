import { memberErrands } from './testing/errands/memberErrands';
import { compareLuck } from './testing/misfortune';

const { 'a channel is added': addition, ...others } = memberErrands;

compareLuck({
  ...others,
  // Comes last, as it opens the channel: if any but the first is deleted and the next write fails, none is open.
  'a channel is added': {
    ...addition,
    // The first try may have added it. Then it is there to join.
    taps: [...addition.taps, '#Knitting'],
  },
});
