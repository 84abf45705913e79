import { encodeURI as encode } from 'js-base64';

/** The token of a user's session, as services give it. */
export const makeToken = (userId: number): string =>
  `head.${encode(JSON.stringify({ userId }))}.signature`;
