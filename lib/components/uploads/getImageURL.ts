import { isPending } from '../../data/slices/formInputs';

/** Where the picture of an image value is found: on the device while it is on its way. */
export function getImageURL(value: unknown, baseURL: string): string | undefined {
  if (isPending(value)) return value.preview;
  const name = typeof value === 'string' ? value : (value as { url?: string } | null)?.url;
  return name ? `${baseURL}/${name}?orient` : undefined;
}
