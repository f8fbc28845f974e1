import type { Coordinates } from '@/platform/position';
import type { SavedAddress } from '../data/addressDetails';
import { metresBetween } from '../shared/distance';
import { parseLatLong } from '../shared/latLong';

export interface ZonesOfPoint {
  lat: number | string;
  long: number | string;
  zone?: readonly (string | number)[];
}

/** Of the addresses that share a service zone with the device, the nearest. Of equally near ones it is the first. */
export function filterNearestSameZoneAddress(
  here: Coordinates,
  saved: readonly SavedAddress[],
  zones: readonly ZonesOfPoint[],
) {
  const zonesAt = ({ latitude, longitude }: Coordinates) =>
    zones.find(({ lat, long }) => Number(lat) === latitude && Number(long) === longitude)?.zone ?? [];
  const ours = zonesAt(here);
  let nearest: { address: SavedAddress; metres: number } | undefined;
  for (const address of saved) {
    const place = parseLatLong(address.latLong);
    if (!place || !zonesAt(place).some(id => ours.includes(id))) continue;
    const metres = metresBetween(here, place);
    if (!nearest || metres < nearest.metres) nearest = { address, metres };
  }
  return nearest;
}
