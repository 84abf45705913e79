/**
 * Does one thing for each sender at a time, by a mutex of their own: whoever asks for many at once holds
 * up nobody else.
 */
export function createTurns() {
  /** The end of what each sender has asked for last, while that is being done. */
  const last = new Map<number | string, Promise<void>>();
  return async <T>(sender: number | string, run: () => Promise<T>): Promise<T> => {
    const turn = Promise.resolve(last.get(sender)).then(run);
    const ended = turn
      .catch(() => undefined)
      .then(() => {
        if (last.get(sender) === ended) last.delete(sender);
      });
    last.set(sender, ended);
    return turn;
  };
}
