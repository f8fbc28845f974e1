import type { Extension } from 'fhir/r4';
import {
  getBooleanValueFromType,
  getExtension,
  getObjectFromArray,
  getValueFromType,
  withExtension,
} from './fhir';

const isPrimary = { url: 'isPrimary', valueBoolean: true };
const nationality = { url: 'nationality', valueCoding: { code: 'AE' } };
const list = [
  undefined,
  { url: 'payerType', valueString: 'Insurance' },
  isPrimary,
  { url: 'payerType', valueString: 'Self-Pay' },
  nationality,
];

test('the first extension of exactly that address is read', () => {
  expect(getObjectFromArray(list, 'isPrimary')).toBe(isPrimary);
  expect(getValueFromType(list, 'payerType')).toBe('Insurance');
  expect(getValueFromType(list, 'PayerType')).toBe('');
  expect(getExtension(list, 'nationality')?.code).toBe('AE');
});

test('a missing extension reads as empty, one of another kind as nothing', () => {
  for (const extensions of [undefined, null, []]) {
    expect(getObjectFromArray(extensions, 'status')).toEqual({});
    expect(getValueFromType(extensions, 'status')).toBe('');
    expect(getBooleanValueFromType(extensions, 'status')).toBe(false);
    expect(getExtension(extensions, 'status')).toBeUndefined();
  }
  expect(getValueFromType(list, 'isPrimary')).toBeUndefined();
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
