import { readFile } from './readFile';

/** A file from the device: its contents as base64, and its address there. */
export interface PickedFile {
  filename: string;
  data: string;
  uri: string;
}

/**
 * The name and the contents of a file. Components hand over what they have of one: perhaps no more
 * than where it lies.
 */
export async function getData({
  filename,
  data,
  uri = '',
}: Partial<PickedFile>): Promise<Omit<PickedFile, 'uri'>> {
  if (data === undefined && !uri) throw new Error('The file has no contents.');
  return {
    filename: filename ?? (uri.split('/').pop() || 'file'),
    data: data ?? (await readFile({ uri })),
  };
}
