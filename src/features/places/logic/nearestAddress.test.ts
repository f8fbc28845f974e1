import { filterNearestSameZoneAddress, type ZonesOfPoint } from './nearestAddress';

const here = { latitude: 25.2, longitude: 55.27 };
/** So many metres north of the device. */
const at = (id: string, metres: number, zone: string[]) => {
  const latitude = +(here.latitude + metres / 111_200).toFixed(7);
  return { id, latLong: `${latitude}, ${here.longitude}`, lat: String(latitude), long: '55.270', zone };
};

const near = at('near', 80, ['DXB']);
const further = at('further', 120, ['AUH', 'DXB']);
const asFar = { ...near, id: 'as far' };
const elsewhere = at('elsewhere', 10, ['SHJ']);
const nowhere = { ...at('nowhere', 5, []), latLong: '' };

test.each([
  ['the nearest', [further, near], 'near', 80],
  ['of equally near ones the first', [near, asFar], 'near', 80],
  ['not one of another zone', [elsewhere, further], 'further', 120],
  ['none without a place', [nowhere], undefined, undefined],
  ['none at all', [], undefined, undefined],
])('%s', (_, saved, id, metres) => {
  const zones: ZonesOfPoint[] = [...saved, { lat: here.latitude, long: here.longitude, zone: ['DXB'] }];
  const found = filterNearestSameZoneAddress(here, saved, zones);
  expect([found?.address.id, found && Math.round(found.metres)]).toEqual([id, metres]);
});
