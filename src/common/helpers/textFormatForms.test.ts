/*
 * Fixes how addresses are masked, phone numbers split and records turned into picker items,
 * including short and absent parts.
 */
import { convertArrayIntoPickerData, getSeparatedPhoneNumber, maskEmailID } from './textFormatForms';

// "ali" has just three letters, so one stays; "x" is shorter than the two letters shown and gets
// no star, and "uk" is dropped with whatever follows the second part of the domain.
test.each([
  ['saraa@mail.com', 'sar**@ma**.com'],
  ['ali@x.co.uk', 'a**@x.co'],
  ['no address', 'no *******'],
  ['sara@localhost', 'sar*@lo*******'],
  [undefined, ''],
])('%s is masked as %s', (address, masked) => expect(maskEmailID(address)).toBe(masked));

// Without "-" the whole text counts as the number, not as a calling code.
test.each([
  ['+971-501234567', '+971', '501234567'],
  ['501234567', '', '501234567'],
  [undefined, '', ''],
])('the parts of %s', (number, countryCode, phoneNumber) =>
  expect(getSeparatedPhoneNumber(number)).toEqual({ countryCode, phoneNumber }),
);

test('a picker compares texts, also where the service sends numbers', () =>
  expect(
    convertArrayIntoPickerData([{ cityId: 7, cityName: 'Dubai', active: true }], 'cityName', 'cityId'),
  ).toEqual([{ value: '7', label: 'Dubai' }]));
