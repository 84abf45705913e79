import type { RuntimeGetters } from '../context';
import { getUserId } from '../protocol/tokens';
import type { FormInputsState } from '../slices/formInputs';
import type { RootState } from '../state';
import type { ScreenDefinition } from '../../types';
import { saveTyping } from './unsavedFields';

/** What a run brings along from its tap. */
export interface Turn {
  /** The inputs as they were at the tap: the user may leave, or type on, before they are read. */
  inputs: FormInputsState;
  /** Who was signed in at the tap. */
  user: string;
  /** An earlier run for which this one has waited has failed. */
  isAfterFailure: boolean;
}

export interface Outcome {
  failed: boolean;
}

interface WritingRun {
  screen: ScreenDefinition;
  /** The records that the screen is about: two conversations don't wait for each other. */
  subject: string;
  outcome: Promise<Outcome>;
}

/** The runs that write and have not ended. */
const running = new Set<WritingRun>();

/** Names whoever is signed in. */
export const getUser = ({ auth }: RootState): string =>
  Object.values(auth.tokens).map(getUserId).join();

export const beginTurn = ({ getStore }: RuntimeGetters): Turn => {
  saveTyping();
  const state = getStore().getState();
  return { inputs: state.formInputs, user: getUser(state), isAfterFailure: false };
};

/** Starts a run that writes when the earlier ones of its screen have ended. */
export async function takeTurn<R extends Outcome>(
  runtime: RuntimeGetters,
  run: (turn: Turn) => Promise<R>,
): Promise<R> {
  const turn = beginTurn(runtime);
  const [screen, subject] = [runtime.getComponent(), runtime.getSubject().join()];
  const earlier = [...running].filter(
    (other) => other.screen === screen && other.subject === subject,
  );
  const outcome = Promise.all(earlier.map((other) => other.outcome)).then((outcomes) =>
    run({ ...turn, isAfterFailure: outcomes.some(({ failed }) => failed) }),
  );
  const own = { screen, subject, outcome: outcome.catch(() => ({ failed: true })) };
  running.add(own);
  try {
    return await outcome;
  } finally {
    running.delete(own);
  }
}
