import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { FeatureCollection, MultiPolygon } from 'geojson';
import { merge } from 'topojson-client';
import type { GeometryCollection, Polygon, Topology } from 'topojson-specification';
import { landAreas, type Point } from './coast.ts';
import { districts } from './districts.ts';
import { roads } from './roads.ts';

const ATLAS = 'node_modules/world-atlas/countries-10m.json';

/** The countries around the Gulf and the Red Sea, by their ids in the atlas. */
const countryIds = new Set([
  '784',
  '682',
  '512',
  '634',
  '048',
  '414',
  '364',
  '887',
  '368',
  '400',
  '818',
  '729',
  '232',
]);

async function drawLand(): Promise<MultiPolygon> {
  const atlas: Topology<{ countries: GeometryCollection }> = JSON.parse(
    await readFile(join(process.cwd(), ATLAS), 'utf8'),
  );
  const countries = atlas.objects.countries.geometries.filter(({ id }) => countryIds.has(String(id)));
  return merge(atlas, countries as Polygon[]);
}

/** A polygon has to end at its first point. */
const toPolygon = (ring: Point[]) => ({ type: 'Polygon' as const, coordinates: [[...ring, ring[0]!]] });

let land: Promise<MultiPolygon> | undefined;

const collection = (features: FeatureCollection['features']): FeatureCollection => ({
  type: 'FeatureCollection',
  features,
});

/** The shapes of the map. The roads and districts have names in one language. */
export const shapes = {
  land: async () => {
    land ??= drawLand();
    const shapes = [await land, ...landAreas.map(toPolygon)];
    return collection(shapes.map(geometry => ({ type: 'Feature', properties: {}, geometry })));
  },
  roads: (language: 'en' | 'ar') =>
    collection(
      roads.map(({ name, points }) => ({
        type: 'Feature',
        properties: { name: name[language] },
        geometry: { type: 'LineString', coordinates: points },
      })),
    ),
  districts: (language: 'en' | 'ar') =>
    collection(
      districts.map(({ name, latitude, longitude }) => ({
        type: 'Feature',
        properties: { name: name[language] },
        geometry: { type: 'Point', coordinates: [longitude, latitude] },
      })),
    ),
};
