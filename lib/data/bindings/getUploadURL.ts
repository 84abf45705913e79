import type { EvaluationGetters } from '../context';

type BaseURLs = Pick<EvaluationGetters, 'getFileUploadsBaseURL' | 'getImageUploadsBaseURL'>;

/** The address of an uploaded file, from the name under which it is stored. */
export function getUploadURL(name: string, kind: 'image' | 'file', getters: BaseURLs): string {
  // Local files and pictures from elsewhere have an address of their own.
  if (/^[a-z]+:/i.test(name)) return name;
  return kind === 'image'
    ? `${getters.getImageUploadsBaseURL()}/${name}?orient`
    : `${getters.getFileUploadsBaseURL()}/${name}`;
}
