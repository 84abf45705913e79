import { memo, useMemo, type ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { objectComponents, takesPlace } from '../../components';
import type { FieldProps, ObjectProps } from '../../components/ObjectProps';
import { useEvaluation, useIsLoading, useRuntime, useScreen } from '../../context';
import { getObjectBinding } from '../../data/bindings/getObjectBinding';
import type { EvaluationContext } from '../../data/context';
import { getVisible, getVisibleOnDevice, isVisibilityRule } from '../../data/filters/getVisible';
import { objectTypes } from '../../platformConstants';
import type { ScreenObject } from '../../types';
import { Arranged } from '../layout/Arranged';
import { getPlaceInLine, splitPlace } from '../layout/getPlace';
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
  const app = useRuntime().getApp();
  const { deviceType } = useScreen();
  return (
    <Arranged objects={resolveObjects(objects, deviceType, app)} box={box} draw={drawObject} />
  );
}

interface ObjectRendererProps {
  object: ScreenObject;
  place?: ViewStyle;
  field?: FieldProps;
}

/** Draws one object with the component of its type, while it is to be seen. */
export const ObjectRenderer = memo(function ObjectRenderer(props: ObjectRendererProps) {
  const app = useRuntime().getApp();
  const { deviceType, isResponsive } = useScreen();
  const object = resolveObject(props.object, deviceType, app);
  const { attributes, dataBinding } = object;
  if (object.hidden && !isResponsive) return null;
  if (!getVisibleOnDevice(attributes, deviceType)) {
    return app.zoltraLayout ? null : (
      <View style={[props.place, { height: attributes.height }]} pointerEvents="none" />
    );
  }
  // Most objects read nothing themselves: they are drawn without a look at the store.
  const Drawn = attributes.visibility || dataBinding ? BoundObject : DrawnObject;
  return <Drawn {...props} object={object} bindingData={undefined} unseen={attributes.hidden} />;
});

interface DrawnProps extends ObjectRendererProps, Pick<ObjectProps, 'bindingData'> {
  /** The object keeps its room, but nobody sees, hears or taps it. */
  unseen?: boolean;
}

type Ruled = Pick<ScreenObject, 'id' | 'dataBinding'>;

/** The value of an object's own binding; of one that is a visibility rule, whether it holds. */
const getBindingData = ({ id, dataBinding }: Ruled, context: EvaluationContext): unknown =>
  isVisibilityRule(dataBinding)
    ? getVisible({ attributes: { visibility: { ...dataBinding, id } } }, context)
    : getObjectBinding({ id, dataBinding }, context);

function BoundObject(props: DrawnProps) {
  const { id, attributes, dataBinding } = props.object;
  const { visibility } = attributes;
  const condition = useMemo(() => ({ attributes: { visibility } }), [visibility]);
  const own = useMemo(() => ({ id, dataBinding }), [dataBinding, id]);
  const visible = useEvaluation(condition, getVisible);
  const bindingData = useEvaluation(own, getBindingData);
  if (!visible && visibility?.options?.affectLayout !== false) {
    return visible === undefined && attributes.expected && <ExpectedObject {...props} />;
  }
  const isRule = isVisibilityRule(dataBinding);
  const isHidden = isRule ? !bindingData : props.unseen;
  if (isRule && isHidden && dataBinding.options?.affectLayout) return null;
  return <DrawnObject {...props} bindingData={bindingData} unseen={!visible || isHidden} />;
}

/** Keeps the room of an object until its records have come, so that what stands below does not move. */
function ExpectedObject({ object, place }: ObjectRendererProps) {
  if (!useIsLoading()) return null;
  const { x, height, expected } = object.attributes;
  // A group that spans the screen has its margins inside it.
  const spans = place?.marginLeft === 0 && place.marginRight === 0 && x === 0;
  const margins = spans && { marginLeft: expected?.margin, marginRight: expected?.margin };
  return <View style={[styles.expected, place, { height }, margins]} />;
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

// In a browser, controls take taps and the focus whatever the box around them says, unless it is inert.
const inert = { pointerEvents: 'none', 'aria-hidden': true, inert: true } as const;

function DrawnObject(props: DrawnProps) {
  const { object, place, field, bindingData, unseen } = props;
  const boxes = place && splitPlace(place);
  if (boxes) {
    return (
      <View style={boxes[0]} pointerEvents="box-none">
        <DrawnObject {...props} place={boxes[1]} />
      </View>
    );
  }
  const Component = objectComponents[getDrawnType(object)] as
    ((props: ObjectProps) => ReactNode) | undefined;
  if (!Component) {
    console.warn(`I don't know how to render ${object.type}`);
    return null;
  }
  const opacity = unseen ? 0 : object.attributes.opacity;
  const own = { ...field, object, bindingData, renderObject, renderChildren };
  if (opacity === undefined && takesPlace(object)) return <Component {...own} place={place} />;
  return (
    <View
      style={opacity === undefined ? place : [place, { opacity }]}
      pointerEvents="box-none"
      {...(unseen && inert)}
    >
      <Component {...own}>{drawContent(object)}</Component>
    </View>
  );
}

const styles = StyleSheet.create({
  expected: { backgroundColor: '#f2f2f2', borderRadius: 8 },
});
