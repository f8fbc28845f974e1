import { defaultPlaces, zonesAt } from '../seed/places.ts';
import type { HomecareService } from '../seed/homecare/services.ts';
import { innerServices } from './catalogue.ts';

export interface MarketLocation {
  country: 'AE' | 'SA';
  latitude: number;
  longitude: number;
}

/** The place of a visit. If the phone doesn't know it, it sends 0 or nothing, and the middle of the market counts. */
export function placeIn(
  country: MarketLocation['country'],
  latitude?: unknown,
  longitude?: unknown,
): MarketLocation {
  const [north, east] = [Number(latitude) || 0, Number(longitude) || 0];
  if (north || east) return { country, latitude: north, longitude: east };
  const [lat, long] = defaultPlaces[country].latLong.split(',').map(Number);
  return { country, latitude: lat!, longitude: long! };
}

export const zoneOf = ({ latitude, longitude, country }: MarketLocation) =>
  zonesAt(country, latitude, longitude)[0]?.id;

/** Who comes in some parts of Dubai, from west to east, so that each kind of cart can be tried. */
const ways = [
  // Jebel Ali: one crew does everything.
  { west: 55, east: 55.1, way: 'together' },
  // The Marina and the Palm: for each service somebody else comes.
  { west: 55.1, east: 55.2, way: 'apart' },
  // Al Barsha: no therapist comes.
  { west: 55.2, east: 55.21, way: 'few' },
] as const;

const wayAt = ({ longitude }: MarketLocation) =>
  ways.find(({ west, east }) => longitude >= west && longitude < east)?.way;

/** The crew that comes for a service. Services with the same crew fit into one visit. */
export function crewFor({ id, team }: HomecareService, place: MarketLocation) {
  const way = wayAt(place);
  return way === 'together' ? 'everybody' : way === 'apart' ? `${team} for ${id}` : team;
}

/** Whether a service is offered there, or all that a package holds. */
export const isOfferedAt = (service: HomecareService, place: MarketLocation): boolean =>
  !!zoneOf(place) &&
  innerServices(service).every(
    ({ lacks, team }) => lacks !== 'place' && !(team === 'therapist' && wayAt(place) === 'few'),
  );

/** What is added to each price in zones without a clinic of ours nearby. */
const fares: Record<string, number | undefined> = { SHJ: 10, AUH: 20, AAN: 40, JED: 30 };

/** The price of a service in a zone, now and without the discount; undefined where it has none. */
export function priceIn({ lacks, price, fullPrice }: HomecareService, zone = '') {
  if (lacks === 'price') return undefined;
  const fare = fares[zone] ?? 0;
  return { sale: price + fare, base: fullPrice + fare };
}
export const priceAt = (service: HomecareService, place: MarketLocation) => priceIn(service, zoneOf(place));
