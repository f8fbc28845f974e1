import { emiratesIDExistsInQMX, findPhoneNumber } from './refusals';

test.each([
  ['+971-509876543', '+971-509876543'],
  ['971509876543', '971509876543'],
  ['You’re registered with +966 55 100 0000. Please confirm it.', '+966 55 100 0000'],
  ['رقمك المسجل هو ٠٥٠٩٨٧٦٥٤٣.', '0509876543'],
  ['This ID is registered with another number.', ''],
  ['It belongs to xx-xxx-6543, born on 1990-01-01.', ''],
  ['The ID 784-1990-0000001-1 is registered.', ''],
  [undefined, ''],
])('the phone number in "%s" is "%s"', (text, number) => {
  expect(findPhoneNumber(text)).toBe(number);
});

test.each([
  ['+971-501000006', 'xx-xxx-0006'],
  ['xx-xxx-0006', 'xx-xxx-0006'],
  ['It belongs to another mobile number.', ''],
])('if an ID belongs to another account, the text "%s" shows the number "%s"', (display, end) => {
  expect(emiratesIDExistsInQMX('This ID has an account', display).existingMobileNo).toBe(end);
});
