import { emiratesIDExistsInQMX, phoneIn } from './refusals';

test.each([
  ['+971-509876543', '+971-509876543'],
  ['971509876543', '971509876543'],
  ['You’re registered with +966 55 100 0000. Please confirm it.', '+966 55 100 0000'],
  ['رقمك المسجل هو ٠٥٠٩٨٧٦٥٤٣.', '0509876543'],
  ['This ID is registered with another number.', ''],
  ['It belongs to xx-xxx-6543, born on 1990-01-01.', ''],
  ['The ID 784-1990-0000001-1 is registered.', ''],
  [undefined, ''],
])('the telephone number in "%s" is "%s"', (text, number) => {
  expect(phoneIn(text)).toBe(number);
});

test.each([
  ['+971-501000006', 'xx-xxx-0006'],
  ['xx-xxx-0006', 'xx-xxx-0006'],
  ['It belongs to another mobile number.', ''],
])('of the account that has this ID, "%s" shows "%s"', (display, end) => {
  expect(emiratesIDExistsInQMX('This ID has an account', display).existingMobileNo).toBe(end);
});
