import { parse } from 'qs';

/** What a link asks the navigator for, besides anything else in its query. */
export interface DeepLink {
  screen?: string;
  /** The screen to go back to. */
  prevScreen?: string;
  params?: Record<string, unknown>;
}

function parseParams(text: string): Record<string, string> {
  try {
    const params: unknown = JSON.parse(text);
    return Object.fromEntries(
      Object.entries(params ?? {}).map(([id, value]) => [id, String(value)]),
    );
  } catch {
    return {};
  }
}

/** Reads the query behind the last "/" of a link; without a "?" that whole segment is the query. */
export function parseURL(url = ''): DeepLink {
  const address = url.replace(/#.*/, '');
  const segment = address.slice(address.lastIndexOf('/') + 1);
  const link = parse(segment.slice(segment.indexOf('?') + 1)) as DeepLink & { params?: unknown };
  return typeof link.params === 'string' ? { ...link, params: parseParams(link.params) } : link;
}
