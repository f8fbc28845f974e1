import { filterNearestSameZoneAddress, type ZonesOfPoint } from './nearestAddress';

const devicePosition = { latitude: 25.2, longitude: 55.27 };
/** An address that many metres north of the device. */
const createAddress = (id: string, metres: number, zone: string[]) => {
  const latitude = +(devicePosition.latitude + metres / 111_200).toFixed(7);
  return {
    id,
    latLong: `${latitude}, ${devicePosition.longitude}`,
    lat: String(latitude),
    long: '55.270',
    zone,
  };
};

const near = createAddress('near', 80, ['DXB']);
const further = createAddress('further', 120, ['AUH', 'DXB']);
const equallyNear = { ...near, id: 'as far' };
const inOtherZone = createAddress('elsewhere', 10, ['SHJ']);
const withoutPosition = { ...createAddress('nowhere', 5, []), latLong: '' };

test.each([
  ['the nearest one', [further, near], 'near', 80],
  ['the first of two equally near ones', [near, equallyNear], 'near', 80],
  ['none in another zone', [inOtherZone, further], 'further', 120],
  ['none without a position', [withoutPosition], undefined, undefined],
  ['none if the list is empty', [], undefined, undefined],
])('of several saved addresses, the app selects %s', (_, saved, id, metres) => {
  const zones: ZonesOfPoint[] = [
    ...saved,
    { lat: devicePosition.latitude, long: devicePosition.longitude, zone: ['DXB'] },
  ];
  const nearest = filterNearestSameZoneAddress(devicePosition, saved, zones);
  expect([nearest?.address.id, nearest && Math.round(nearest.metres)]).toEqual([id, metres]);
});
