/** A place as the place search tells it. */
interface Place {
  name: string;
  /**
   * Name and region, as in 'Paris, France'.
   */
  fullAddress: string;
  /**
   * In degrees; south and west are negative.
   */
  coordinates: { latitude: number; longitude: number };
}

/**
 * A town's position in this list is its id among the suggestions, so moving or inserting one
 * changes what ids given out earlier point to; adding at the end does not. The list must not
 * become empty, as the search for the nearest town starts from its first entry.
 */
const towns: [name: string, region: string, latitude: number, longitude: number][] = [
  ['Amsterdam', 'Netherlands', 52.3676, 4.9041],
  ['Athens', 'Greece', 37.9838, 23.7275],
  ['Atlanta', 'GA, USA', 33.749, -84.388],
  ['Auckland', 'New Zealand', -36.8509, 174.7645],
  ['Austin', 'TX, USA', 30.2672, -97.7431],
  ['Bangkok', 'Thailand', 13.7563, 100.5018],
  ['Barcelona', 'Spain', 41.3874, 2.1686],
  ['Berlin', 'Germany', 52.52, 13.405],
  ['Boston', 'MA, USA', 42.3601, -71.0589],
  ['Brussels', 'Belgium', 50.8503, 4.3517],
  ['Cape Town', 'South Africa', -33.9249, 18.4241],
  ['Chicago', 'IL, USA', 41.8781, -87.6298],
  ['Copenhagen', 'Denmark', 55.6761, 12.5683],
  ['Denver', 'CO, USA', 39.7392, -104.9903],
  ['Dublin', 'Ireland', 53.3498, -6.2603],
  ['Edinburgh', 'United Kingdom', 55.9533, -3.1883],
  ['Hamburg', 'Germany', 53.5511, 9.9937],
  ['Helsinki', 'Finland', 60.1699, 24.9384],
  ['Hong Kong', 'China', 22.3193, 114.1694],
  ['Istanbul', 'Türkiye', 41.0082, 28.9784],
  ['Lisbon', 'Portugal', 38.7223, -9.1393],
  ['London', 'United Kingdom', 51.5072, -0.1276],
  ['Los Angeles', 'CA, USA', 34.0522, -118.2437],
  ['Madrid', 'Spain', 40.4168, -3.7038],
  ['Manchester', 'United Kingdom', 53.4808, -2.2426],
  ['Melbourne', 'Australia', -37.8136, 144.9631],
  ['Mexico City', 'Mexico', 19.4326, -99.1332],
  ['Miami', 'FL, USA', 25.7617, -80.1918],
  ['Milan', 'Italy', 45.4642, 9.19],
  ['Montreal', 'QC, Canada', 45.5019, -73.5674],
  ['Mumbai', 'India', 19.076, 72.8777],
  ['Munich', 'Germany', 48.1351, 11.582],
  ['New York', 'NY, USA', 40.7128, -74.006],
  ['Oslo', 'Norway', 59.9139, 10.7522],
  ['Paris', 'France', 48.8566, 2.3522],
  ['Philadelphia', 'PA, USA', 39.9526, -75.1652],
  ['Portland', 'OR, USA', 45.5152, -122.6784],
  ['Prague', 'Czechia', 50.0755, 14.4378],
  ['Rome', 'Italy', 41.9028, 12.4964],
  ['San Francisco', 'CA, USA', 37.7749, -122.4194],
  ['São Paulo', 'Brazil', -23.5558, -46.6396],
  ['Seattle', 'WA, USA', 47.6062, -122.3321],
  ['Seoul', 'South Korea', 37.5665, 126.978],
  ['Singapore', 'Singapore', 1.3521, 103.8198],
  ['Stockholm', 'Sweden', 59.3293, 18.0686],
  ['Sydney', 'Australia', -33.8688, 151.2093],
  ['Tokyo', 'Japan', 35.6762, 139.6503],
  ['Toronto', 'ON, Canada', 43.6532, -79.3832],
  ['Vienna', 'Austria', 48.2082, 16.3738],
  ['Warsaw', 'Poland', 52.2297, 21.0122],
];

/**
 * Keeps the order of `towns`, so that the id of a suggestion finds its place here by index.
 */
const places: Place[] = towns.map(([name, region, latitude, longitude]) => ({
  name,
  fullAddress: `${name}, ${region}`,
  coordinates: { latitude, longitude },
}));

/** Texts without accents and case, as people type them. */
const simplify = (text: string): string =>
  text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

/** Up to five places whose names begin with the typed text, for a list of suggestions. */
export function searchPlaces(text: string) {
  // ' SAO' becomes 'sao' and finds 'São Paulo', which is simplified in the same way. An empty text
  // would begin every name, so the filter drops all towns for it. The ids are given before the
  // filter and thus stay positions in the whole list: 'lo' gives London with '21' and Los Angeles
  // with '22'.
  const typed = simplify(text.trim());
  return towns
    .map(([primaryText, secondaryText], index) => ({ primaryText, secondaryText, id: `${index}` }))
    .filter(({ primaryText }) => typed && simplify(primaryText).startsWith(typed))
    .slice(0, 5);
}

/** The place of a suggestion. */
export const getPlace = (id: string): Place | undefined => places[Number(id || NaN)];

/** The given point under the name of the nearest town. */
export function describePoint(latitude: number, longitude: number): Place {
  // The square of the distance in degrees, enough for comparing. Degrees of longitude shrink
  // towards the poles, hence the cosine: at 60 degrees north one counts as half a degree of
  // latitude.
  const getDistance = ({ coordinates }: Place) =>
    (coordinates.latitude - latitude) ** 2 +
    (Math.cos((latitude * Math.PI) / 180) * (coordinates.longitude - longitude)) ** 2;
  // At equal distance the earlier town stays. However far away it is, some town is found.
  const nearest = places.reduce((a, b) => (getDistance(b) < getDistance(a) ? b : a));
  // A copy, so the shared place keeps its own coordinates; the given ones must come after the
  // spread to replace them.
  return { ...nearest, coordinates: { latitude, longitude } };
}
