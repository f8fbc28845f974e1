import { countries, countriesWithSms } from '../../../../gateway/seed/countries';
import { findByName } from '@/components/sheets/searchText';
import { nationalityItems } from './masterLists';
import { peoples } from './peoples';

const codesFor = (typed: string) =>
  findByName(nationalityItems({ body: countries }), typed, {
    textOf: ({ label }) => label,
    otherNamesOf: ({ otherNames = [] }) => otherNames,
  }).map(({ value }) => value);

test.each([
  ['British', 'GB'],
  ['uk', 'GB'],
  ['egyptian', 'EG'],
  ['UAE', 'AE'],
  ['ksa', 'SA'],
  ['USA', 'US'],
  ['مصري', 'EG'],
  ['اماراتية', 'AE'],
])('"%s" finds %s first', (typed, code) => expect(codesFor(typed)[0]).toBe(code));

test('countries are found by their names as before, and most patients by that of their people', () => {
  expect(codesFor('ukr')).toEqual(['UA']);
  expect(Object.keys(peoples).sort()).toEqual(countriesWithSms.toSorted());
});
