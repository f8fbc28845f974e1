import type { Patient } from 'fhir/r4';
import { profileFacts } from './profileFacts';
import { profileFieldsOf } from './profileFields';

test('a record that names the country with each place reads alike on the page and in the form', () => {
  const address = [{ text: 'Oman::Al Khuwair', city: 'Oman::Muscat', country: 'Oman' }];
  const patient: Patient = { resourceType: 'Patient', address };
  expect(profileFacts(patient).map(({ value }) => value)).toEqual(['Al Khuwair, Muscat, Oman']);
  expect(profileFieldsOf(patient)).toMatchObject({
    area: 'Al Khuwair',
    city: { label: 'Muscat' },
    country: { label: 'Oman' },
  });
});
