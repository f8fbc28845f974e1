/*
 * Finds the saved address nearest to the device among those that have at least one zone in common
 * with the device's own position. Distances are computed only for addresses that pass this check.
 */
import type { Coordinates } from '@/platform/position';
import type { SavedAddress } from '../data/addressDetails';
import { metresBetween } from '../shared/distance';
import { parseLatLong } from '../shared/latLong';

export interface ZonesOfPoint {
  lat: number | string;
  long: number | string;
  zone?: readonly (string | number)[];
}

/** The nearest address that shares a service zone with the device. If several are equally near, the first one. */
export function filterNearestSameZoneAddress(
  devicePosition: Coordinates,
  saved: readonly SavedAddress[],
  zones: readonly ZonesOfPoint[],
) {
  // Coordinates must match exactly once Number() has turned text such as '25.10' into 25.1. A
  // point that isn't listed gets no zones, so an unlisted device position makes the result
  // undefined.
  const zonesAt = ({ latitude, longitude }: Coordinates) =>
    zones.find(({ lat, long }) => Number(lat) === latitude && Number(long) === longitude)?.zone ?? [];
  const deviceZones = zonesAt(devicePosition);
  let nearest: { address: SavedAddress; metres: number } | undefined;
  for (const address of saved) {
    const position = parseLatLong(address.latLong);
    if (!position || !zonesAt(position).some(id => deviceZones.includes(id))) continue;
    const metres = metresBetween(devicePosition, position);
    if (!nearest || metres < nearest.metres) nearest = { address, metres };
  }
  return nearest;
}
