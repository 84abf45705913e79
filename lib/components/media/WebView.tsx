/*
 * Evaluates the object's address, has getURI turn it into the one to load, and hands that to the
 * frame of the platform, inside the object's ActionWrapper.
 */
import { useRuntime, useValue } from '../../context';
import type { WebViewObject } from '../../types';
import { ActionWrapper } from '../ActionWrapper';
import type { ObjectProps } from '../ObjectProps';
import { getURI } from './getURI';
import { WebViewFrame } from './WebViewFrame';

/** A web page in the object's box. */
export function WebView({ object, bindingData }: ObjectProps<WebViewObject>) {
  const uri = useValue(object.attributes.uri);
  const address = getURI(object, uri, bindingData, useRuntime());
  return (
    <ActionWrapper object={object}>
      <WebViewFrame address={address} title={object.attributes.name} />
    </ActionWrapper>
  );
}
