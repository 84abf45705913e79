/*
 * Turns stored objects into the form that one kind of device draws, and remembers the results by
 * the identity of the stored object or list. A second call therefore returns the same reference,
 * which memoised components can compare. The app is no part of the key: a result keeps the
 * branding of the app it was first made with.
 */
import { normalizeAttributes } from '../../data/branding';
import { getManifest } from '../../data/model/getManifest';
import { objectTypes } from '../../platformConstants';
import type { AppDefinition, DeviceType, ScreenObject } from '../../types';
import { getResponsiveObject } from './getResponsiveObject';

type Resolved<T> = Partial<Record<DeviceType, T>>;
const objects = new WeakMap<ScreenObject, Resolved<ScreenObject>>();
const lists = new WeakMap<ScreenObject[], Resolved<ScreenObject[]>>();

/** The object as a kind of device shows it, with the app's colours and fonts; made once. */
export function resolveObject(
  object: ScreenObject,
  deviceType: DeviceType,
  app: AppDefinition,
): ScreenObject {
  const known = objects.get(object) ?? {};
  objects.set(object, known);
  return (known[deviceType] ??= makeObject(object, deviceType, app));
}

export function resolveObjects(
  list: ScreenObject[],
  deviceType: DeviceType,
  app: AppDefinition,
): ScreenObject[] {
  // A new array misses here even if it holds the same objects, but its items still come from the
  // cache of resolveObject.
  const known = lists.get(list) ?? {};
  lists.set(list, known);
  return (known[deviceType] ??= list.map((object) => resolveObject(object, deviceType, app)));
}

function makeObject(
  stored: ScreenObject,
  deviceType: DeviceType,
  app: AppDefinition,
): ScreenObject {
  const object = getResponsiveObject(stored, deviceType);
  // This has to come before the children are mapped, since getResponsiveObject reads a field of
  // the child and would fail there with a less telling error.
  if (object.children?.some((child) => !child)) {
    console.log('--------> INFO:', stored);
    throw new Error('ENCOUNTERED NULL CHILD!');
  }
  // The object's own attributes are spread last, so a stored variableHeight wins over the one
  // derived from the manifest.
  const attributes =
    object.type === objectTypes.LIBRARY_COMPONENT
      ? { variableHeight: !getManifest(app, object)?.resizeY, ...object.attributes }
      : object.attributes;
  // Children get their device's variant here, but no branding or default height; those take a
  // resolveObject call of their own. As the variant is cleared, that call does not lay it on
  // twice.
  const made = {
    ...object,
    attributes: app.branding ? normalizeAttributes(attributes, app.branding) : attributes,
    children: object.children?.map((child) => getResponsiveObject(child, deviceType)),
  } as ScreenObject;
  // It is arranged first, and then drawn.
  objects.set(made, { [deviceType]: made });
  return made;
}
