import { defaultAddresses } from '@/base/constants/markets';
import { getListSeparator } from '@/base/texts/language';

const names = ['subAreaName', 'areaName', 'locality', 'cityName', 'stateName', 'countryName'] as const;

/**
 * The district of an address, for a guest after the user has signed out: the app still offers the same services, but
 * doesn't keep the user's house, name or phone number. The coordinates are rounded to about a kilometre.
 */
export function areaOf(userAddress: object) {
  const address = userAddress as Partial<Record<(typeof names)[number] | 'latLong', string>>;
  const coordinates = String(address.latLong).split(',').map(parseFloat);
  if (coordinates.length !== 2 || !coordinates.every(Number.isFinite) || !address.cityName) return undefined;
  const area = Object.fromEntries(names.map(name => [name, String(address[name] ?? '')]));
  const parts = [area.subAreaName || area.areaName, area.cityName, area.countryName].filter(Boolean);
  return {
    ...area,
    latLong: coordinates.map(coordinate => coordinate.toFixed(2)).join(),
    formattedAddress: [...new Set(parts)].join(getListSeparator()),
  };
}

const parseLatLong = (latLong: string) => latLong.split(',').map(Number);

/** The market whose default address is nearest to these coordinates. */
export function getNearestMarket(latLong: string) {
  const [latitude = NaN, longitude = NaN] = parseLatLong(latLong);
  const distances = Object.entries(defaultAddresses).map(([market, address]) => {
    const [north = NaN, east = NaN] = parseLatLong(String(address?.latLong));
    return { market, distance: Math.hypot(north - latitude, east - longitude) };
  });
  return distances.sort((a, b) => a.distance - b.distance)[0]?.market;
}
