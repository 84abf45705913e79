const DIGITS =
  '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz#$%*+,-.:;=?@[]^_{|}~';

/** The average colour of the picture that a blurhash stands for: its characters 2 to 5. */
export function getAverageColor(blurHash: string): string {
  const value = [...blurHash.slice(2, 6)].reduce(
    (sum, digit) => sum * 83 + DIGITS.indexOf(digit),
    0,
  );
  return `#${Math.max(0, value).toString(16).padStart(6, '0')}`;
}
