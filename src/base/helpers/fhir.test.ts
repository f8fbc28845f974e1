import type { Extension } from 'fhir/r4';
import { getExtension, toExtensions, withExtension } from './fhir';

const isPrimary = { url: 'isPrimary', valueBoolean: true };
const nationality = { url: 'nationality', valueCoding: { code: 'AE' } };

test('the first extension of exactly that address is read, with the value that belongs to it', () => {
  const list = [
    undefined,
    { url: 'PayerType', valueString: 'Cash' },
    { url: 'payerType', valueString: 'Insurance' },
    isPrimary,
    { url: 'payerType', valueString: 'Self-Pay' },
    nationality,
    { url: 'status', valueBoolean: true },
  ];
  expect(getExtension(list, 'payerType')).toBe('Insurance');
  expect(getExtension(list, 'isPrimary')).toBe(true);
  expect(getExtension(list, 'nationality')?.code).toBe('AE');
  for (const extensions of [undefined, null, [], list])
    expect(getExtension(extensions, 'status')).toBeUndefined();
});

test('values are written where they are read, and what is missing is left out', () => {
  const written = toExtensions({ isPrimary: true, payerType: undefined, nationality: { code: 'AE' } });
  expect(written).toEqual([isPrimary, nationality]);
});

test('a value is set in a new list, in its place', () => {
  const before: Extension[] = [isPrimary, nationality];
  const after = withExtension(withExtension(before, 'isPrimary', false), 'status', 'verified');
  expect(after).toEqual([
    { url: 'isPrimary', valueBoolean: false },
    nationality,
    { url: 'status', valueString: 'verified' },
  ]);
  expect(before).toEqual([isPrimary, nationality]);
});
