import type { SectionObject, ShapeObject } from '../types';
import { ActionWrapper } from './ActionWrapper';
import type { ObjectProps } from './ObjectProps';
import { getBoxStyles } from './styles';

/** A box with background, border, corners and shadow around its children. */
export function Section({ object, children }: ObjectProps<SectionObject>) {
  return (
    <ActionWrapper object={object} style={getBoxStyles(object.attributes)}>
      {children}
    </ActionWrapper>
  );
}

export function Ellipse({ object }: ObjectProps<ShapeObject>) {
  const { attributes } = object;
  const borderRadius = Math.max(attributes.width, attributes.height) / 2;
  return <ActionWrapper object={object} style={getBoxStyles({ ...attributes, borderRadius })} />;
}

/** A line across its box, in the colour of its border. */
export function Line({ object }: ObjectProps<ShapeObject>) {
  const { borderColor, backgroundColor = borderColor } = object.attributes;
  return <ActionWrapper object={object} style={{ backgroundColor }} />;
}
