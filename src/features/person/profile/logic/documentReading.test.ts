import { dateFormatInParam } from '@/base/helpers/dates';
import { parseDocument } from '@/features/person/data/identityDocuments';
import type { DocumentKind } from './documentKinds';
import { toFormFields } from './documentReading';

beforeAll(() => jest.setSystemTime(new Date(2026, 0, 15)));

function read(kind: DocumentKind, text: string, isOwn?: boolean) {
  const pages = [{ lines: [{ words: text.split(' ').map(word => ({ text: word })) }] }];
  const fields = Object.entries(toFormFields(parseDocument(pages), kind, isOwn));
  return fields.map(([, value]) => (value instanceof Date ? dateFormatInParam(value) : value));
}

test.each<[string, DocumentKind, string, string[]]>([
  [
    'a card',
    'emiratesId',
    '784-1990-1234567-1 03/02/1990 12/05/2031',
    ['784-1990-1234567-1', '2031-05-12', '1990-02-03'],
  ],
  [
    'a card with another number after its own',
    'emiratesId',
    '784-1990-1234567-1 123456789',
    ['784-1990-1234567-1'],
  ],
  ['a passport in place of a card', 'emiratesId', 'A1234567', []],
  [
    'a card whose date of birth is unreadable',
    'emiratesId',
    '784-1990-1234567-1 13/05/2021 12/05/2031',
    ['784-1990-1234567-1', '2031-05-12'],
  ],
  [
    'a card whose number is unreadable, too, except for the year of birth',
    'emiratesId',
    '784-1990-12 13/05/2021 12/05/2031',
    ['2031-05-12'],
  ],
  ['a card with one date', 'emiratesId', '03/02/1990', ['1990-02-03', '1990-02-03']],
  ['a card with only an expiry date', 'emiratesId', '12/05/2031', ['2031-05-12']],
  ['a passport', 'passport', 'A1234567 03/02/1990 12/05/2031', ['A1234567', '2031-05-12', '1990-02-03']],
  ['a passport with one date', 'passport', '03/02/1990', ['1990-02-03']],
  ['a national ID', 'nationalId', 'ID 1012345678 03/02/1990', ['1012345678', '1990-02-03']],
  ['a family register', 'nationalId', 'ID 1012345678 03/02/1980 ID 1112345678 12/05/2020', []],
  ['an iqama in place of a national ID', 'nationalId', 'ID 2012345678', []],
  ['an iqama', 'iqamaId', 'ID 2012345678', ['2012345678']],
  [
    'an iqama that was renewed without a new card',
    'iqamaId',
    '2012345678 03/02/1990 12/05/2024',
    ['2012345678', '1990-02-03'],
  ],
  [
    'an expired passport',
    'passport',
    'A1234567 03/02/1990 12/05/2024',
    ['A1234567', '2024-05-12', '1990-02-03'],
  ],
  ['nothing', 'emiratesId', '', []],
])('the values that are read from %s', (_, kind, text, fields) => expect(read(kind, text)).toEqual(fields));

test('the date of issue isn’t the account holder’s date of birth, but a similar date can be a child’s', () => {
  const passport = 'A1234567 20/01/2016 19/01/2026';
  expect(read('passport', passport, true)).toEqual(['A1234567', '2026-01-19']);
  expect(read('passport', passport, false)).toEqual(['A1234567', '2026-01-19', '2016-01-20']);
  expect(read('passport', 'A1234567 03/02/1990', true)).toEqual(['A1234567', '1990-02-03']);
});
