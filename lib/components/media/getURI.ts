/*
 * Chooses between a web view's own address and the value of its binding, and turns the name of an
 * uploaded file into a full address.
 */
import { getUploadURL } from '../../data/bindings/getUploadURL';
import type { RuntimeGetters } from '../../data/context';
import { normalizeURL } from '../../data/protocol/urls';
import { bindingTypes, dataTypes } from '../../platformConstants';
import type { FieldSource, WebViewObject } from '../../types';

/** The page that a web view shows: its own address, or what its binding points at. */
export function getURI(
  { dataBinding }: Pick<WebViewObject, 'dataBinding'>,
  uri: unknown,
  bindingData: unknown,
  getters: Pick<RuntimeGetters, 'getFileUploadsBaseURL' | 'getImageUploadsBaseURL'>,
): string {
  // Once the binding sets the address, uri is never looked at, not even as a fallback.
  if (dataBinding?.bindingType !== bindingTypes.SET_URI) {
    return typeof uri === 'string' ? normalizeURL(uri) : '';
  }
  const name = bindingData ? String(bindingData) : '';
  const source = dataBinding.source as FieldSource;
  // Bound text that is no upload is returned unchanged, without normalizeURL.
  if (!name || !source.isUploadURL) return name;
  return getUploadURL(name, source.source.dataType === dataTypes.IMAGE ? 'image' : 'file', getters);
}
