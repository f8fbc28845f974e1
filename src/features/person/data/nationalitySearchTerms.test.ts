import { findByName } from '@/components/sheets/searchText';
import { countries, countriesWithSms } from '../../../../gateway/seed/countries';
import { nationalityItems } from './masterLists';
import { nationalitySearchTerms } from './nationalitySearchTerms';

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

test('a country is found by its name, and most patients’ countries also by the name of the nationality', () => {
  expect(codesFor('ukr')).toEqual(['UA']);
  expect(Object.keys(nationalitySearchTerms).sort()).toEqual(countriesWithSms.toSorted());
});
