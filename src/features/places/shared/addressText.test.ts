import { addressLine, areaAndCity, fullAddress, showAddressDetails, withTextDirection } from './addressText';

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

test.each([
  [
    { flatNumber: '12', buildingName: 'Olaya Towers', formattedAddress: 'العليا' },
    '\u200f12، Olaya Towers، العليا',
  ],
  [{ formattedAddress: 'PP7X+2C، العليا، الرياض 12244' }, '\u200fPP7X+2C، العليا، الرياض 12244'],
  // The street has an Arabic name, but the address is English.
  [
    {
      flatNumber: '12',
      buildingName: 'Rose Tower',
      formattedAddress: '6782 شارع العليا, Riyadh, Saudi Arabia',
    },
    '12, Rose Tower, 6782 شارع العليا, Riyadh, Saudi Arabia',
  ],
  [
    { formattedAddress: 'Rose Tower, شارع العليا، حي العليا, Riyadh, Saudi Arabia' },
    'Rose Tower, شارع العليا، حي العليا, Riyadh, Saudi Arabia',
  ],
  [{ formattedAddress: 'Al Olaya' }, 'Al Olaya'],
])('%j reads in the direction of its end', (address, expected) =>
  expect(addressLine(address)).toBe(expected),
);

test.each(['طريق الملك فهد، الرياض', 'دبي - الإمارات العربية المتحدة'])(
  '%s reads from right to left, even with an English landmark',
  formattedAddress =>
    expect(
      withTextDirection(fullAddress({ buildingName: 'Rose Tower', formattedAddress, landmark: 'Metro' })),
    ).toBe(`\u200fRose Tower، ${formattedAddress}، Metro`),
);
