/*
 * Puts a library object on the screen in two steps: the outer component looks up the code and its
 * manifest, and the inner one, which needs both, subscribes to the store through a solver and
 * spreads the solved values as props. Callbacks among those props reach the runtime through a
 * getter, so a new runtime does not call for a new solver.
 */
import { useLayoutEffect, useMemo, useRef, type ComponentType } from 'react';
import { useRuntime, useStoreValue } from '../../context';
import { getManifest } from '../../data/model/getManifest';
import type { ComponentManifest, LibraryObject } from '../../types';
import type { ObjectProps } from '../ObjectProps';
import { createPropSolver } from './createPropSolver';
import { ErrorBoundary, MissingComponent } from './ErrorBox';
import { getLibraryParts } from './getLibraryParts';
import { useFormValues } from './useFormValues';
import { useHostProps } from './useHostProps';

/** Draws a component of a library: hands it its values, and runs what it calls. */
export function LibraryComponent({ object }: ObjectProps<LibraryObject>) {
  const { getApp, getLibraryComponent } = useRuntime();
  const { libraryName, componentName } = object.attributes;
  const Drawn = getLibraryComponent(libraryName, componentName);
  const manifest = getManifest(getApp(), object);
  if (!Drawn) return null;
  if (!manifest) return <MissingComponent attributes={object.attributes} />;
  return (
    <ErrorBoundary name={manifest.displayName ?? `${libraryName}.${componentName}`}>
      <Bridge object={object} manifest={manifest} Drawn={Drawn} />
    </ErrorBoundary>
  );
}

interface BridgeProps {
  object: LibraryObject;
  manifest: ComponentManifest;
  Drawn: ComponentType<Record<string, unknown>>;
}

function Bridge({ object, manifest, Drawn }: BridgeProps) {
  const getRuntime = useLatestRuntime();
  const parts = getLibraryParts(object, manifest, useRuntime());
  // The solver holds its callbacks and last results, so making one on each render would give the
  // props new identities. It lasts while the object does, because parts are cached per object.
  const solve = useMemo(
    () => createPropSolver(parts, { object, getRuntime }),
    [getRuntime, object, parts],
  );
  const values = useStoreValue(solve);
  useFormValues(parts.own.props, values);
  const hostProps = useHostProps(object, manifest);
  // Host props come last, so they win over a value of the same name.
  return <Drawn {...values} {...hostProps} />;
}

/** Callbacks stay the same for as long as the object is drawn, and still act on what holds now. */
function useLatestRuntime() {
  const runtime = useRuntime();
  const latest = useRef(runtime);
  // There is no dependency list, so each commit stores the getters it was rendered with.
  useLayoutEffect(() => {
    latest.current = runtime;
  });
  return useMemo(() => () => latest.current, []);
}
