import { normalizeAttributes } from '../../data/branding';
import type { Branding, DeviceType, ScreenObject } from '../../types';

type Resolved<T> = Partial<Record<DeviceType, T>>;
const objects = new WeakMap<ScreenObject, Resolved<ScreenObject>>();
const lists = new WeakMap<ScreenObject[], Resolved<ScreenObject[]>>();

/** The object as a kind of device shows it, with the app's colours and fonts; made once. */
export function resolveObject(
  object: ScreenObject,
  deviceType: DeviceType,
  branding: Branding | undefined,
): ScreenObject {
  const known = objects.get(object) ?? {};
  objects.set(object, known);
  return (known[deviceType] ??= makeObject(object, deviceType, branding));
}

export function resolveObjects(
  list: ScreenObject[],
  deviceType: DeviceType,
  branding: Branding | undefined,
): ScreenObject[] {
  const known = lists.get(list) ?? {};
  lists.set(list, known);
  return (known[deviceType] ??= list.map((object) => resolveObject(object, deviceType, branding)));
}

function makeObject(
  object: ScreenObject,
  deviceType: DeviceType,
  branding: Branding | undefined,
): ScreenObject {
  const attributes = { ...object.attributes, ...object[deviceType]?.attributes };
  return {
    ...object,
    attributes: branding ? normalizeAttributes(attributes, branding) : attributes,
  } as ScreenObject;
}
