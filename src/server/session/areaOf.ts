import { defaultAddresses } from '@/base/constants/markets';
import { comma } from '@/base/texts/language';

const names = ['subAreaName', 'areaName', 'locality', 'cityName', 'stateName', 'countryName'] as const;

/**
 * The district of an address, for a phone that goes on without its patient: what it offers stays the same, and nobody's
 * house, name or number is left. The position is that of the district, to a kilometre.
 */
export function areaOf(inUse: object) {
  const address = inUse as Partial<Record<(typeof names)[number] | 'latLong', string>>;
  const at = String(address.latLong).split(',').map(parseFloat);
  if (at.length !== 2 || !at.every(Number.isFinite) || !address.cityName) return undefined;
  const area = Object.fromEntries(names.map(name => [name, String(address[name] ?? '')]));
  const spoken = [area.subAreaName || area.areaName, area.cityName, area.countryName].filter(Boolean);
  return {
    ...area,
    latLong: at.map(side => side.toFixed(2)).join(),
    formattedAddress: [...new Set(spoken)].join(comma()),
  };
}

const degrees = (latLong: string) => latLong.split(',').map(Number);

/** The market in which a place lies: that whose own address is nearest. */
export function marketNear(latLong: string) {
  const [latitude = NaN, longitude = NaN] = degrees(latLong);
  const distances = Object.entries(defaultAddresses).map(([market, address]) => {
    const [north = NaN, east = NaN] = degrees(String(address?.latLong));
    return { market, distance: Math.hypot(north - latitude, east - longitude) };
  });
  return distances.sort((a, b) => a.distance - b.distance)[0]?.market;
}
