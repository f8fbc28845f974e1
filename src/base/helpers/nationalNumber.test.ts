import { dialled, nationalNumber } from './nationalNumber';

test.each([
  ['0501234567', '+971', '0501234567'],
  ['50 123-4567', '+966', '501234567'],
  ['٥٠١٢٣٤٥٦٧', '+966', '501234567'],
  ['+971 50 123 4567', '+971', '501234567'],
  ['00971501234567', '+971', '501234567'],
  // Without its last digit it would be somebody else's.
  ['15123456789', '+49', '15123456789'],
  ['50123456789', '+971', '50123456789'],
])('of "%s" for %s the field keeps "%s"', (text, code, kept) =>
  expect(nationalNumber(text, code)).toBe(kept),
);

// In Italy the 0 belongs to the number.
test.each([
  ['+971', '0501234567', '501234567'],
  ['+966', '501234567', '501234567'],
  ['+39', '0612345678', '0612345678'],
])('behind %s the number %s stands as %s', (code, number, expected) =>
  expect(dialled(code, number)).toBe(expected),
);
