/*
 * Works out the address for a web view and shows it in a frame inside the tap wrapper. Without a
 * URI binding the object's own address is used; with one, the bound value is either a full address
 * or the name of an uploaded file.
 */
import { useRuntime, useValue } from '../context';
import type { RuntimeGetters } from '../data/context';
import { normalizeURL } from '../data/protocol/urls';
import { bindingTypes, dataTypes } from '../platformConstants';
import type { FieldSource, WebViewObject } from '../types';
import { ActionWrapper } from './ActionWrapper';
import type { ObjectProps } from './ObjectProps';
import { WebViewFrame } from './WebViewFrame';

/** The page that a web view shows: its own address, or what its binding points at. */
export function getPageAddress(
  { dataBinding }: WebViewObject,
  uri: unknown,
  bindingData: unknown,
  runtime: Pick<RuntimeGetters, 'getFileUploadsBaseURL' | 'getImageUploadsBaseURL'>,
): string {
  // An own address that is not a string, such as a value not there yet, gives an empty address.
  if (dataBinding?.bindingType !== bindingTypes.SET_URI) {
    return typeof uri === 'string' ? normalizeURL(uri) : '';
  }
  const name = bindingData ? String(bindingData) : '';
  const source = dataBinding.source as FieldSource;
  // Nothing is put before an empty name, which would otherwise yield the bare uploads folder.
  if (!name || !source.isUploadURL) return name;
  // A bound "a.png" becomes the image base followed by "/a.png?orient"; other data types get the
  // file base and no query.
  return source.source.dataType === dataTypes.IMAGE
    ? `${runtime.getImageUploadsBaseURL()}/${name}?orient`
    : `${runtime.getFileUploadsBaseURL()}/${name}`;
}

/** A web page in the object's box. */
export function WebView({ object, bindingData }: ObjectProps<WebViewObject>) {
  const uri = useValue(object.attributes.uri);
  const address = getPageAddress(object, uri, bindingData, useRuntime());
  return (
    <ActionWrapper object={object}>
      <WebViewFrame address={address} title={object.attributes.name} />
    </ActionWrapper>
  );
}
