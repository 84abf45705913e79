const NUMBER = /^[+-]?(\d{1,3}(,\d{3})+|\d+)?(\.\d*)?(e[+-]?\d+)?$/i;

/** Reads a number as people type it, with blanks around and commas between thousands, else NaN. */
export function parseStringToNumber(value: unknown): number {
  if (typeof value === 'number') return value;
  const text = typeof value === 'string' ? value.trim() : '';
  return /\d/.test(text) && NUMBER.test(text) ? Number(text.replace(/,/g, '')) : NaN;
}
