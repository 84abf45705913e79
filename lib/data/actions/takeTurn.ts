import type { RuntimeGetters } from '../context';
import { getUserId } from '../protocol/tokens';
import type { AuthState } from '../slices/auth';
import type { FormInputsState } from '../slices/formInputs';
import type { ScreenDefinition } from '../../types';
import { saveTyping } from './unsavedFields';

/** What a run brings along from its tap. */
export interface Turn {
  /** The inputs as they were at the tap: the user may leave, or type on, before they are read. */
  inputs: FormInputsState;
  /** The sessions at the tap: the run goes on for nobody else. */
  tokens: AuthState['tokens'];
  /** An earlier run for which this one has waited has failed. */
  isAfterFailure: boolean;
}

/** How a run has ended: see `executeAction`. */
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

const getUsers = (tokens: AuthState['tokens']): string =>
  Object.values(tokens).map(getUserId).join();

/** Whether two sets of sessions belong to the same people, also where one has been renewed. */
export const isSameUser = (first: AuthState['tokens'], second: AuthState['tokens']): boolean =>
  first === second || getUsers(first) === getUsers(second);

export const beginTurn = ({ getStore }: RuntimeGetters): Turn => {
  saveTyping();
  const { formInputs, auth } = getStore().getState();
  return { inputs: formInputs, tokens: auth.tokens, isAfterFailure: false };
};

/** Starts a run that writes when the earlier ones of its screen have ended: a mutex for each screen. */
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
