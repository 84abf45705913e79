import { memo, useMemo, type ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { objectComponents } from '../../components';
import type { FieldProps, ObjectProps } from '../../components/ObjectProps';
import { useEvaluation, useIsLoading, useRuntime, useScreen } from '../../context';
import { getObjectBinding } from '../../data/bindings/getObjectBinding';
import { getVisible } from '../../data/filters/getVisible';
import { objectTypes } from '../../platformConstants';
import type { ScreenObject } from '../../types';
import { Arranged } from '../layout/Arranged';
import { getPlaceInLine } from '../layout/getPlace';
import { resolveObject, resolveObjects } from './resolveObject';

interface ObjectsProps {
  objects: ScreenObject[];
  /** The box that holds them, as designed. */
  box: { width: number; height: number };
}

const drawObject = (object: ScreenObject, place: ViewStyle) => (
  <ObjectRenderer key={object.id} object={object} place={place} />
);

/** Draws objects where their boxes say. */
export function MultipleObjectRenderer({ objects, box }: ObjectsProps) {
  const { branding } = useRuntime().getApp();
  const { deviceType } = useScreen();
  return (
    <Arranged objects={resolveObjects(objects, deviceType, branding)} box={box} draw={drawObject} />
  );
}

interface ObjectRendererProps {
  object: ScreenObject;
  place?: ViewStyle;
  field?: FieldProps;
}

/** Draws one object with the component of its type, while it is to be seen. */
export const ObjectRenderer = memo(function ObjectRenderer(props: ObjectRendererProps) {
  const { branding } = useRuntime().getApp();
  const { deviceType } = useScreen();
  const object = resolveObject(props.object, deviceType, branding);
  const { hidden, deviceVisibility } = object.attributes;
  if (hidden || deviceVisibility?.[deviceType] === false) return null;
  // Most objects read nothing themselves: they are drawn without a look at the store.
  const Drawn = object.attributes.visibility || object.dataBinding ? BoundObject : DrawnObject;
  return <Drawn {...props} object={object} bindingData={undefined} />;
});

type DrawnProps = ObjectRendererProps & Pick<ObjectProps, 'bindingData'>;

function BoundObject(props: DrawnProps) {
  const { id, attributes, dataBinding } = props.object;
  const { visibility } = attributes;
  const condition = useMemo(() => ({ attributes: { visibility } }), [visibility]);
  const own = useMemo(() => ({ id, dataBinding }), [dataBinding, id]);
  const visible = useEvaluation(condition, getVisible);
  const bindingData = useEvaluation(own, getObjectBinding);
  if (visible) return <DrawnObject {...props} bindingData={bindingData} />;
  return visible === undefined && attributes.expected && <ExpectedObject {...props} />;
}

/** Keeps the room of an object until its records have come, so that what stands below does not move. */
function ExpectedObject({ object, place }: ObjectRendererProps) {
  if (!useIsLoading()) return null;
  // A group that spans the screen has its margins inside it.
  const spans = place?.marginLeft === 0 && place.marginRight === 0 && object.attributes.x === 0;
  const { height } = object.attributes;
  return <View style={[styles.expected, place, { height }, spans && styles.margins]} />;
}

const renderObject = (object: ScreenObject, field?: FieldProps): ReactNode => (
  <ObjectRenderer key={object.id} object={object} field={field} />
);

const renderChildren = (children: ScreenObject[], width: number): ReactNode => (
  <MultipleObjectRenderer objects={children} box={{ width, height: 0 }} />
);

function drawContent({ type, children, attributes }: ScreenObject): ReactNode {
  if (type === objectTypes.ROW || type === objectTypes.COLUMN) {
    return children?.map((child) => drawObject(child, getPlaceInLine(child)));
  }
  return children && <MultipleObjectRenderer objects={children} box={attributes} />;
}

const getDrawnType = ({ type, attributes }: ScreenObject) =>
  type === objectTypes.SECTION && attributes.purpose === 'container'
    ? objectTypes.LAYOUT_SECTION
    : type;

function DrawnObject({ object, place, field, bindingData }: DrawnProps) {
  const Component = objectComponents[getDrawnType(object)] as
    ((props: ObjectProps) => ReactNode) | undefined;
  if (!Component) {
    console.warn(`I don't know how to render ${object.type}`);
    return null;
  }
  const { opacity } = object.attributes;
  return (
    <View style={opacity === undefined ? place : [place, { opacity }]} pointerEvents="box-none">
      <Component
        {...field}
        object={object}
        bindingData={bindingData}
        renderObject={renderObject}
        renderChildren={renderChildren}
      >
        {drawContent(object)}
      </Component>
    </View>
  );
}

const styles = StyleSheet.create({
  expected: { backgroundColor: '#f2f2f2', borderRadius: 8 },
  margins: { marginLeft: 16, marginRight: 16 },
});
