import type { EvaluationGetters } from '../../data/context';
import { isRecord } from '../../data/model/sources';
import { imageTypes } from '../../platformConstants';
import type { ImageBinding } from '../../types';
import { getFieldPicture, getOwnPicture, getPlaceholder } from '../media/getPicture';

const isImageBinding = (stored: unknown): stored is ImageBinding =>
  isRecord(stored) && stored.type === 'imageBinding';

function formatImage(value: unknown, stored: unknown, getters: EvaluationGetters) {
  const binding = isImageBinding(stored) ? stored : undefined;
  const own = binding?.imageType === imageTypes.UPLOADED ? binding.filename1x : undefined;
  const picture = own
    ? getOwnPicture(own, getters)
    : (getFieldPicture(value, getters) ?? getPlaceholder(binding?.options, getters));
  if (!picture) return undefined;
  const { source, ...known } = picture;
  return { uri: source, ...known };
}

function formatFile(value: unknown, _: unknown, { getFileUploadsBaseURL }: EvaluationGetters) {
  if (!isRecord(value)) return value;
  return { ...value, uri: `${getFileUploadsBaseURL()}/${String(value.url)}` };
}

type Formatter = (value: unknown, stored: unknown, getters: EvaluationGetters) => unknown;

const formatters: Partial<Record<string, Formatter>> = {
  image: formatImage,
  file: formatFile,
  // Nothing to list is an empty list; one that is still to come has no value.
  list: (value, stored) => (value === null || !stored ? [] : value),
  text: (value) => (typeof value === 'number' ? String(value) : value),
  video: (value) => (typeof value === 'string' ? { uri: value } : value),
};

/**
 * A value in the form in which components take props of a type: pictures, files and videos with
 * their address as `uri`, numbers for texts as texts. Everything else stays as it is, also a switch
 * that is stored as a text.
 */
export function formatLibraryValue(
  value: unknown,
  type: string,
  stored: unknown,
  getters: EvaluationGetters,
): unknown {
  const format = formatters[type];
  return format ? format(value, stored, getters) : value;
}
