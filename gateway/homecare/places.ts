import type { HomecareService } from '../seed/homecare/services.ts';
import { defaultPlaces, findDeliveryZones } from '../seed/places.ts';
import { innerServices } from './catalogue.ts';

export interface MarketLocation {
  country: 'AE' | 'SA';
  latitude: number;
  longitude: number;
}

/** The location of a visit. If the phone doesn't know it, it sends 0 or nothing, and the market's default place is used. */
export function toMarketLocation(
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
  findDeliveryZones(country, latitude, longitude)[0]?.id;

/** How the crews work in some parts of Dubai, from west to east, so that each kind of cart can be tried. */
const crewAreas = [
  // Jebel Ali: one crew provides all services.
  { west: 55, east: 55.1, crews: 'together' },
  // The Marina and the Palm: each service has its own crew.
  { west: 55.1, east: 55.2, crews: 'apart' },
  // Al Barsha: there are no therapists.
  { west: 55.2, east: 55.21, crews: 'few' },
] as const;

const crewsAt = ({ longitude }: MarketLocation) =>
  crewAreas.find(({ west, east }) => longitude >= west && longitude < east)?.crews;

/** The crew that provides a service. Services with the same crew fit into one visit. */
export function crewFor({ id, team }: HomecareService, location: MarketLocation) {
  const crews = crewsAt(location);
  return crews === 'together' ? 'everybody' : crews === 'apart' ? `${team} for ${id}` : team;
}

/** Whether a service, or each service of a package, is offered at a location. */
export const isOfferedAt = (service: HomecareService, location: MarketLocation): boolean =>
  !!zoneOf(location) &&
  innerServices(service).every(
    ({ lacks, team }) => lacks !== 'place' && !(team === 'therapist' && crewsAt(location) === 'few'),
  );

/** The surcharges in zones without one of our clinics nearby. */
const surcharges: Record<string, number | undefined> = { SHJ: 10, AUH: 20, AAN: 40, JED: 30 };

/** The price of a service in a zone, with and without the discount. Undefined for a service without a price. */
export function priceInZone({ lacks, price, fullPrice }: HomecareService, zone = '') {
  if (lacks === 'price') return undefined;
  const surcharge = surcharges[zone] ?? 0;
  return { sale: price + surcharge, base: fullPrice + surcharge };
}
export const priceAt = (service: HomecareService, location: MarketLocation) =>
  priceInZone(service, zoneOf(location));
