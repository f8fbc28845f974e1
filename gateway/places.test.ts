/*
 * Checks the gateway's map answers, and the district data behind the map. The first two tables
 * send requests for place names and searches to one shared gateway. The last test needs no
 * request: it compares the districts with the shapes of the land.
 */
import { createGateway } from './gateway';
import { districts } from './seed/map/districts';
import { shapes } from './seed/map/shapes';

const gateway = createGateway();
const getFromMaps = async (query: string) =>
  (await gateway.fetch(new Request(`http://gateway/maps/api/${query}`))).json();

test.each([
  [
    'a point in a district',
    'latlng=25.198000,55.275000&language=en',
    'Downtown Dubai - Dubai - United Arab Emirates',
  ],
  [
    'the same point in Arabic',
    'latlng=25.198000,55.275000&language=ar',
    'وسط مدينة دبي، دبي، الإمارات العربية المتحدة',
  ],
  ['a place that was searched for', 'place_id=al-olaya&language=en', 'Al Olaya - Riyadh - Saudi Arabia'],
  ['a point at sea', 'latlng=25.600000,54.200000&language=en', undefined],
])('the name of a place for %s', async (_, query, expected) => {
  const { results } = await getFromMaps(`geocode/json?${query}`);
  // The point at sea has to give an empty list of results, so there is no first one to read.
  expect(results[0]?.formatted_address).toBe(expected);
});

// The language is fixed to English, so Arabic input must still find English names. Jeddah isn't
// found in ae, and an empty text finds nothing.
test.each([
  ['marina', 'ae', ['Dubai Marina, Dubai']],
  ['حي الياسمين', 'sa', ['Al Yasmin, Riyadh']],
  ['النخيل', 'sa', ['Al Nakheel, Riyadh']],
  ['jeddah', 'ae', []],
  ['', 'ae', []],
])('the search for "%s" in "%s" finds %j', async (text, country, expected) => {
  const query = `input=${encodeURIComponent(text)}&components=country:${country}&language=en`;
  const { predictions } = await getFromMaps(`place/autocomplete/json?${query}`);
  expect(predictions.map(({ description }: { description: string }) => description)).toEqual(expected);
});

type Ring = number[][];

/** Whether a point is inside a ring: a line from the point to the east crosses the ring an odd number of times. */
const isInside = (x: number, y: number, ring: Ring) =>
  ring.slice(1).filter(([toX = 0, toY = 0], index) => {
    // The list starts at the second point, so the same index in the ring gives the point before
    // it.
    const [fromX = 0, fromY = 0] = ring[index]!;
    // The first condition also rules out horizontal edges, which would divide by zero. In a square
    // from 0,0 to 4,4, the point 1,2 crosses only the right edge and is inside, while -1,2 crosses
    // two edges and is outside.
    return fromY > y !== toY > y && x < fromX + ((toX - fromX) * (y - fromY)) / (toY - fromY);
  }).length %
    2 ===
  1;

test('no district of the map is in the sea', async () => {
  const { features } = await shapes.land();
  // Only the outer ring of each polygon is used, so a hole in the land, such as a lake, counts as
  // land.
  const coasts = features.flatMap(({ geometry }): Ring[] => {
    if (geometry.type === 'Polygon') return [geometry.coordinates[0]!];
    return geometry.type === 'MultiPolygon' ? geometry.coordinates.map(([coast]) => coast!) : [];
  });
  const atSea = districts.filter(
    ({ longitude, latitude }) => !coasts.some(coast => isInside(longitude, latitude, coast)),
  );
  // Comparing ids instead of a count makes a failure name the districts.
  expect(atSea.map(({ id }) => id)).toEqual([]);
});
