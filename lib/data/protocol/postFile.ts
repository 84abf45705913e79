import { http, type Answer } from './request';

/** An uploaded file; images and files are reached by `url`. */
export interface StoredFile {
  url: string;
  filename: string;
  size: number;
}

const TIME_OUT = 300_000;

/** Puts a file, as base64, into the upload storage. It belongs to no datasource: any session will do. */
export function postFile(
  baseURL: string,
  tokens: Readonly<Record<string, string>>,
  filename: string,
  data: string,
): Promise<Answer<StoredFile>> {
  const [token] = Object.values(tokens);
  const headers = token ? { Authorization: `Bearer ${token}` } : {};
  return http.post(`${baseURL}/uploads`, { filename, data }, { headers, timeout: TIME_OUT });
}
