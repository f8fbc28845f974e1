/*
 * Covers reading, creating and replacing extensions, which all rely on one table that assigns a
 * value field to each URL. Reading and writing therefore have to agree on the field.
 */
import type { Extension } from 'fhir/r4';
import { getExtension, toExtensions, withExtension } from './fhir';

const isPrimary = { url: 'isPrimary', valueBoolean: true };
const nationality = { url: 'nationality', valueCoding: { code: 'AE' } };

test('getExtension reads the first extension with exactly this URL, from the value field that belongs to the URL', () => {
  const list = [
    undefined,
    { url: 'PayerType', valueString: 'Cash' },
    { url: 'payerType', valueString: 'Insurance' },
    isPrimary,
    { url: 'payerType', valueString: 'Self-Pay' },
    nationality,
    { url: 'status', valueBoolean: true },
    { url: 'quantity', valueString: 2 as never },
  ];
  // "PayerType" differs in case and is passed over; of the two exact matches, the earlier one wins
  // over "Self-Pay".
  expect(getExtension(list, 'payerType')).toBe('Insurance');
  expect(getExtension(list, 'isPrimary')).toBe(true);
  expect(getExtension(list, 'nationality')?.code).toBe('AE');
  // The number 2 comes back as a text because the table assigns `valueString` to this URL.
  expect(getExtension(list, 'quantity')).toBe('2');
  // The list does contain `status`, but with a boolean, and only its `valueString` is read.
  for (const extensions of [undefined, null, [], list])
    expect(getExtension(extensions, 'status')).toBeUndefined();
});

test('toExtensions writes each value to the field from which it is read, and omits missing values', () => {
  const written = toExtensions({ isPrimary: true, payerType: undefined, nationality: { code: 'AE' } });
  expect(written).toEqual([isPrimary, nationality]);
});

test('withExtension sets a value in a copy of the list, and keeps its position', () => {
  const before: Extension[] = [isPrimary, nationality];
  // `isPrimary` is replaced at index 0, whereas `status` isn't found and is appended.
  const after = withExtension(withExtension(before, 'isPrimary', false), 'status', 'verified');
  expect(after).toEqual([
    { url: 'isPrimary', valueBoolean: false },
    nationality,
    { url: 'status', valueString: 'verified' },
  ]);
  expect(before).toEqual([isPrimary, nationality]);
});
