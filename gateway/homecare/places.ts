import { defaultPlaces, zonesAt } from '../seed/places.ts';
import type { HomecareService } from '../seed/homecare/services.ts';
import { innerServices } from './catalogue.ts';

export interface Place {
  country: 'AE' | 'SA';
  latitude: number;
  longitude: number;
}

/** Where somebody is to be visited; 0 stands for a place that the phone doesn't know, which is the market's middle. */
export function placeIn(country: Place['country'], latitude?: unknown, longitude?: unknown): Place {
  const [north, east] = [Number(latitude) || 0, Number(longitude) || 0];
  if (north || east) return { country, latitude: north, longitude: east };
  const [lat, long] = defaultPlaces[country].latLong.split(',').map(Number);
  return { country, latitude: lat!, longitude: long! };
}

export const zoneOf = ({ latitude, longitude, country }: Place) =>
  zonesAt(country, latitude, longitude)[0]?.id;

/** How people work in some parts of Dubai, from west to east, so that each kind of cart can be seen. */
const ways = [
  // Jebel Ali: one crew does everything.
  { west: 55, east: 55.1, way: 'together' },
  // The Marina and the Palm: for each service somebody else comes.
  { west: 55.1, east: 55.2, way: 'apart' },
  // Al Barsha: no therapist comes.
  { west: 55.2, east: 55.21, way: 'few' },
] as const;

const wayAt = ({ longitude }: Place) =>
  ways.find(({ west, east }) => longitude >= west && longitude < east)?.way;

/** Who comes for a service. What has the same crew fits into one visit. */
export function crewFor({ id, team }: HomecareService, place: Place) {
  const way = wayAt(place);
  return way === 'together' ? 'everybody' : way === 'apart' ? `${team} for ${id}` : team;
}

/** Whether a service is offered there, or all that a package holds. */
export const isOfferedAt = (service: HomecareService, place: Place): boolean =>
  !!zoneOf(place) &&
  innerServices(service).every(
    ({ lacks, team }) => lacks !== 'place' && !(team === 'therapist' && wayAt(place) === 'few'),
  );

/** The way there costs something where there is no house of ours nearby. */
const fares: Record<string, number | undefined> = { SHJ: 10, AUH: 20, AAN: 40, JED: 30 };

/** What a service costs in a zone, and what it costs otherwise; nothing where that isn't known. */
export function priceIn({ lacks, price, fullPrice }: HomecareService, zone = '') {
  if (lacks === 'price') return undefined;
  const fare = fares[zone] ?? 0;
  return { sale: price + fare, base: fullPrice + fare };
}
export const priceAt = (service: HomecareService, place: Place) => priceIn(service, zoneOf(place));
