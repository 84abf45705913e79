import { useRuntime } from '../context';
import type { ComponentInstanceObject } from '../types';
import type { ObjectProps } from './ObjectProps';

/** A reusable part of the app, drawn where this object stands. */
export function ComponentInstance(props: ObjectProps<ComponentInstanceObject>) {
  const { object, renderChildren } = props;
  const { components } = useRuntime().getApp();
  const part = components[object.attributes.componentId];
  return part ? renderChildren(part.layout.body, part.width) : null;
}
