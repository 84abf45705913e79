/*
 * Mounts a single screen object for tests. drawObject builds a runtime on the given store and
 * wraps the object in runtime and screen contexts; DrawnObject then finds the component by type
 * and evaluates its binding. Children take the same path, so a whole subtree is drawn.
 */
import { render } from '@testing-library/react-native';
import type { ComponentType, ReactNode } from 'react';
import { objectComponents } from '..';
import {
  RuntimeContext,
  ScreenContext,
  useEvaluation,
  useScreen,
  type ScreenState,
} from '../../context';
import { getObjectBinding } from '../../data/bindings/getObjectBinding';
import type { AppStore, RuntimeGetters } from '../../data/context';
import { makeRuntime } from '../../data/testing/makeRuntime';
import type { ScreenObject } from '../../types';
import type { FieldProps, ObjectProps } from '../ObjectProps';

function DrawnObject({ object, field }: { object: ScreenObject; field?: FieldProps }) {
  const Component = objectComponents[object.type] as ComponentType<ObjectProps>;
  const bindingData = useEvaluation(object, getObjectBinding);
  // The field props are spread first, so the object, its data and the render functions win over
  // equal names.
  return (
    <Component {...field} {...{ object, bindingData, renderObject, renderChildren }}>
      {renderChildren(object.children ?? [])}
    </Component>
  );
}

const renderObject = (object: ScreenObject, field?: FieldProps) => (
  <DrawnObject key={object.id} object={object} field={field} />
);

/**
 * The arrow passes the child alone; handing renderObject straight to map would make the index its
 * `field`.
 */
const renderChildren = (children: ScreenObject[]) => children.map((child) => renderObject(child));

/**
 * Starts from the surrounding screen state and lays `place` over it. A key given as undefined
 * still replaces the value beneath.
 */
function OnScreen({ children, ...place }: Partial<ScreenState> & { children: ReactNode }) {
  return (
    <ScreenContext.Provider value={{ ...useScreen(), ...place }}>{children}</ScreenContext.Provider>
  );
}

/** Draws one object as on a screen of the shop; `more` and `place` replace what the screen hands down. */
export function drawObject(
  object: ScreenObject,
  store: AppStore,
  more?: Partial<RuntimeGetters>,
  place?: Partial<ScreenState>,
) {
  const { runtime, routes } = makeRuntime(store, more);
  const drawn = render(
    <RuntimeContext.Provider value={runtime}>
      <OnScreen {...place}>{renderObject(object)}</OnScreen>
    </RuntimeContext.Provider>,
  );
  return { ...drawn, routes };
}
