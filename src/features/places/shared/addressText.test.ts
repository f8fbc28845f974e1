import { addressLine, areaAndCity, showAddressDetails } from './addressText';

test.each([
  [{ areaName: 'Al Olaya', cityName: 'Riyadh' }, 'Al Olaya, Riyadh'],
  [{ areaName: 'العليا', cityName: 'الرياض' }, 'العليا، الرياض'],
  [{ areaName: 'Ajman', cityName: 'Ajman' }, 'Ajman'],
  [{ areaName: '', cityName: 'Dubai' }, 'Dubai'],
  [{}, ''],
])('the area of %j', (address, expected) => expect(areaAndCity(address)).toBe(expected));

test('an address text skips missing fields', () => {
  expect(showAddressDetails({ flatNumber: '12', formattedAddress: 'Al Olaya - Riyadh' })).toBe(
    '12, Al Olaya - Riyadh',
  );
});

test('an Arabic address reads from right to left, even if its building has a Latin name', () => {
  const inArabic = { flatNumber: '12', buildingName: 'Olaya Towers', formattedAddress: 'العليا' };
  expect(addressLine(inArabic)).toBe('\u200f12، Olaya Towers، العليا');
  expect(addressLine({ formattedAddress: 'Al Olaya' })).toBe('Al Olaya');
});
