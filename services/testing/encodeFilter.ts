/** Groups of conditions as a list request carries them. */
export const encodeFilter = (groups: unknown[][]): string =>
  Buffer.from(JSON.stringify(groups)).toString('base64');
