import type { Patient } from 'fhir/r4';
import { profileFacts } from './profileFacts';
import { profileFieldsOf } from './profileFields';

test('the country is removed from each place of an address, on the page and in the form', () => {
  const address = [{ text: 'Oman::Al Khuwair', city: 'Oman::Muscat', country: 'Oman' }];
  const patient: Patient = { resourceType: 'Patient', address };
  expect(profileFacts(patient).map(({ value }) => value)).toEqual(['Al Khuwair, Muscat, Oman']);
  expect(profileFieldsOf(patient)).toMatchObject({
    area: 'Al Khuwair',
    city: { label: 'Muscat' },
    country: { label: 'Oman' },
  });
});
