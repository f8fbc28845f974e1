import { getAddressDetailsFromGeoAPI } from './addressDetails';

const component = (long_name: string, ...types: string[]) => ({ long_name, types });
const area = component('Emirate', 'administrative_area_level_1', 'political');
const quarter = component('Quarter', 'political', 'sublocality', 'sublocality_level_1');
const city = component('City', 'locality', 'political');

test.each([
  ['a quarter before its city', [quarter, city], { areaName: 'Quarter', subAreaName: 'Quarter' }],
  ['a city before its quarter', [city, quarter], { areaName: 'City', subAreaName: 'Quarter' }],
  ['a neighbourhood in any position', [city, component('Block 4', 'neighborhood')], { areaName: 'Block 4' }],
  ['an emirate without a city', [area], { areaName: 'Emirate', stateName: 'Emirate', cityName: '' }],
  [
    'only the number of a level',
    [component('Deep', 'sublocality_level_2')],
    { areaName: '', subAreaName: '' },
  ],
  [
    'two cities',
    [city, component('Other', 'locality')],
    { areaName: 'City', cityName: 'Other', locality: 'Other' },
  ],
])('the area of an address with %s', (_, address_components, expected) => {
  expect(getAddressDetailsFromGeoAPI({ address_components })).toMatchObject(expected);
});

test('a place has its position, and a street only when it lies on one', () => {
  const geometry = { location: { lat: 25.2, lng: 55.3 } };
  const street = [component('Sheikh Zayed Road', 'route')];
  expect(getAddressDetailsFromGeoAPI({ geometry, address_components: street })).toMatchObject({
    latLong: '25.2,55.3',
    streetName: 'Sheikh Zayed Road',
  });
  expect(getAddressDetailsFromGeoAPI({ geometry })).not.toHaveProperty('streetName');
  expect(Object.values(getAddressDetailsFromGeoAPI())).toEqual(Array(11).fill(''));
});
