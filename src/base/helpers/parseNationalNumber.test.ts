import { formatAfterCallingCode, parseNationalNumber } from './parseNationalNumber';

test.each([
  ['0501234567', '+971', '0501234567'],
  ['50 123-4567', '+966', '501234567'],
  ['٥٠١٢٣٤٥٦٧', '+966', '501234567'],
  ['+971 50 123 4567', '+971', '501234567'],
  ['00971501234567', '+971', '501234567'],
  // Without its last digit, this would be another person's number.
  ['15123456789', '+49', '15123456789'],
  ['50123456789', '+971', '50123456789'],
  ['971501234567', '+971', '501234567'],
  ['966 050 123 4567', '+966', '0501234567'],
  ['97150123456', '+971', '97150123456'],
  // This German number begins with the calling code of Germany.
  ['4915123456', '+49', '4915123456'],
  // The user hasn't chosen the country of these numbers yet.
  ['+44 7911 123456', '+971', '+447911123456'],
  ['٠٠٤٤ ٧٩١١ ١٢٣٤٥٦', '+966', '+447911123456'],
  ['00966501234567', '+49', '+966501234567'],
  ['+', '+971', '+'],
])('the text "%s" with the calling code %s becomes "%s"', (text, code, expected) =>
  expect(parseNationalNumber(text, code)).toBe(expected),
);

// In Italy, the leading 0 is part of the number.
test.each([
  ['+971', '0501234567', '501234567'],
  ['+966', '501234567', '501234567'],
  ['+39', '0612345678', '0612345678'],
])('after the calling code %s, the number %s is written as %s', (code, number, expected) =>
  expect(formatAfterCallingCode(code, number)).toBe(expected),
);
