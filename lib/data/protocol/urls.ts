/** A text as an address that can be opened; texts without a scheme are taken for web addresses. */
export function normalizeURL(text: string): string {
  if (!text) return text;
  const url = /^[a-z]+:/.test(text) ? text : `https://${text}`;
  return url.startsWith('http') ? url.replace(/[+\s]/g, '%20') : url;
}

/** Encodes a text as one component of an address, quotes included. */
export const encodeURL = (text: string): string => encodeURIComponent(text).replace(/'/g, '%27');

/** Undoes the encoding of a component of an address. */
export const decodeURL = (text: string): string => decodeURIComponent(text.replace(/\+/g, ' '));
