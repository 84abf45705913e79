/** The package brings no types of its own. */
declare module 'fs-native-extensions' {
  /** Whether this process has got a lock on an open file, which it keeps until it closes it. */
  export function tryLock(file: number): boolean;
}
