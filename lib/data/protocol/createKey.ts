/** A text that nobody else has made, to tell one thing from all others. */
export const createKey = (): string => `${Date.now()}-${Math.random()}`;
