import type { DeviceType, ScreenObject } from '../../types';

/**
 * The object with what differs on a kind of device. Where it shares its form with the other devices,
 * only its place differs.
 */
export function getResponsiveObject(object: ScreenObject, deviceType: DeviceType): ScreenObject {
  const variant = object[deviceType];
  if (!variant) return object;
  const isShared = (object.shared ?? object.attributes.shared)?.[deviceType] === true;
  const own = !isShared && {
    ...variant,
    attributes: { ...object.attributes, ...variant.attributes },
    responsivity: { ...object.responsivity, ...variant.responsivity },
  };
  return {
    ...object,
    ...own,
    layout: { ...object.layout, ...variant.layout },
    // Whoever moves the result must not find the variant laid over it once more.
    [deviceType]: undefined,
  } as ScreenObject;
}
