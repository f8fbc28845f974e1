import { getSeparatedPhoneNumber, maskEmailID, mobileNumberFormatter } from './contactDetails';

test.each([
  ['+971-501234567', '+971 50-123-4567'],
  ['+971- 5012 ', '+971 50-12'],
  ['+971-501', '+971 501'],
  ['+971-50-123-4567', '+971 50-123-4567'],
  ['0501234567', '0501234567'],
  [undefined, undefined],
])('the number %s is shown as %s', (text, shown) => expect(mobileNumberFormatter(text)).toBe(shown));

test.each([
  ['+971-501234567', '+971', '501234567'],
  ['501234567', '', '501234567'],
  [undefined, '', ''],
])('%s is split into its calling code and number', (number, countryCode, phoneNumber) =>
  expect(getSeparatedPhoneNumber(number)).toEqual({ countryCode, phoneNumber }),
);

test.each([
  ['saraa@mail.com', 'sar**@ma**.com'],
  ['ali@x.co.uk', 'a**@x.co'],
  ['no address', 'no *******'],
  ['sara@localhost', 'sar*@lo*******'],
  [undefined, ''],
])('%s is masked as %s', (address, masked) => expect(maskEmailID(address)).toBe(masked));
