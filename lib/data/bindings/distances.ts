interface Coordinates {
  latitude: number;
  longitude: number;
}

const EARTH_RADIUS_KM = 6371;
const KILOMETERS_PER_MILE = 1.609344;

const toRadians = (degrees: number) => (degrees * Math.PI) / 180;

/** The great-circle distance of two points. */
export function kilometersBetweenLocations(from: Coordinates, to: Coordinates): number {
  const latitude = Math.sin(toRadians(to.latitude - from.latitude) / 2);
  const longitude = Math.sin(toRadians(to.longitude - from.longitude) / 2);
  const chord =
    latitude ** 2 +
    Math.cos(toRadians(from.latitude)) * Math.cos(toRadians(to.latitude)) * longitude ** 2;
  return 2 * EARTH_RADIUS_KM * Math.asin(Math.min(1, Math.sqrt(chord)));
}

export const convertToMiles = (kilometers: number): number => kilometers / KILOMETERS_PER_MILE;

/** A radius in kilometres; the unit is "miles" or kilometres. */
export const asKilometers = (radius: number, unit: unknown): number =>
  unit === 'miles' ? radius * KILOMETERS_PER_MILE : radius;

/** The point of a location value, if it has one. */
export function getCoordinates(location: unknown): Coordinates | undefined {
  const { coordinates } = (location ?? {}) as { coordinates?: Coordinates };
  return coordinates;
}
