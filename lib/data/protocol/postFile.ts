import { http, type Answer } from './request';

/** An uploaded file; images and files are reached by `url`. */
export interface StoredFile {
  url: string;
  filename: string;
  size: number;
}

/** In milliseconds, for any file: a connection may be lost for a while. */
const PATIENCE = 300_000;

/** What a slow phone sends in a millisecond, in letters: 200 kbit/s. */
const SLOW = 25;

/** Puts a file, as base64, into the upload storage. It belongs to no datasource: any session will do. */
export function postFile(
  baseURL: string,
  tokens: Readonly<Record<string, string>>,
  filename: string,
  data: string,
): Promise<Answer<StoredFile>> {
  const [token] = Object.values(tokens);
  const headers = token ? { Authorization: `Bearer ${token}` } : {};
  const timeout = PATIENCE + data.length / SLOW;
  return http.post(`${baseURL}/uploads`, { filename, data }, { headers, timeout });
}
