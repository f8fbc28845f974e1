import type { Address, Patient } from 'fhir/r4';
import { emptyDocument } from './documentForm';
import { profileFacts } from './profileFacts';
import { getProfileErrors, profileFieldsOf, withProfile, withRegistration } from './profileFields';

test('the page and the form show the area and the city without the name of the country', () => {
  const address = [{ text: 'Oman::Al Khuwair', city: 'Oman::Muscat', country: 'Oman' }];
  const patient: Patient = { resourceType: 'Patient', address };
  expect(profileFacts(patient).map(({ value }) => value)).toEqual(['Al Khuwair, Muscat, Oman']);
  expect(profileFieldsOf(patient)).toMatchObject({
    area: 'Al Khuwair',
    city: { label: 'Muscat' },
    country: { label: 'Oman' },
  });
});

test.each([
  ['lastName', 'K', 'K', {}, undefined],
  ['lastName', 'José ', 'José', {}, undefined],
  ['lastName', 'R', 'K', {}, 'Enter at least two letters'],
  ['lastName', 'R', 'K', { isMember: true }, undefined],
  ['lastName', 'Zoé', 'José', {}, 'Write the last name in English letters, as on the ID'],
  ['lastName', '', '', {}, 'Enter the last name'],
  ['lastName', '', '', { isAccepted: true }, undefined],
  ['lastName', '', 'K', { isAccepted: true }, 'Enter the last name'],
  ['firstName', '', '', { isAccepted: true }, 'Enter the first name'],
  ['email', '', '', {}, 'Enter your e-mail address'],
  ['email', '', '', { isAccepted: true }, undefined],
  ['email', '', 'sara@example.com', { isAccepted: true }, 'Enter your e-mail address'],
  ['email', 'sara@hospital', 'sara@hospital', {}, undefined],
] as const)(
  'with the %s "%s" instead of "%s" and the options %j, the form shows the error %s',
  (field, typed, onRecord, options, error) => {
    const recorded = { ...profileFieldsOf({ resourceType: 'Patient' }), [field]: onRecord };
    expect(getProfileErrors({ ...recorded, [field]: typed }, recorded, options)[field]).toBe(error);
  },
);

test.each([
  ['an address that only lacked its country keeps its street', 'Dubai', ['12 Al Wasl Road']],
  ['an address in another city loses its former street', 'Sharjah', undefined],
])('%s', (_, city, line) => {
  const home: Address = { use: 'home', text: 'Jumeirah ', line: ['12 Al Wasl Road'], city };
  const patient: Patient = { resourceType: 'Patient', address: [home] };
  const country = { label: 'United Arab Emirates', value: 1 };
  const typed = { ...profileFieldsOf(patient), city: { label: 'Dubai', value: 2 }, country };
  const [saved] = withProfile(patient, typed, emptyDocument).address!;
  expect(saved).toMatchObject({ use: 'home', city: 'Dubai', country: country.label });
  expect(saved!.line).toEqual(line);
});

test('a new name or e-mail address isn’t marked as a former one, even if the record only had former ones', () => {
  const former: Patient = {
    resourceType: 'Patient',
    name: [{ use: 'maiden', given: ['Mariam'], family: 'Saleh' }],
    telecom: [{ system: 'email', value: 'old@example.com', use: 'old', period: { end: '2020-01-01' } }],
  };
  const fields = { firstName: 'Mariam', lastName: 'Nasser', email: 'new@example.com' };
  const { name, telecom } = withRegistration(former, fields, emptyDocument);
  expect([name![0]!.use, telecom![0]!.use, telecom![0]!.period]).toEqual([undefined, undefined, undefined]);
});

test('the first e-mail address of a patient doesn’t replace the phone number', () => {
  const phone = { system: 'phone', value: '+971-501000007' } as const;
  const fields = { firstName: 'Khalid', lastName: 'Al Marri', email: 'khalid@example.com' };
  const { telecom } = withRegistration({ resourceType: 'Patient', telecom: [phone] }, fields, emptyDocument);
  expect(telecom).toMatchObject([phone, { system: 'email', value: fields.email }]);
});

test('a new first name doesn’t add an empty last name or e-mail address to the record', () => {
  const patient: Patient = { resourceType: 'Patient', name: [{ text: 'Suresh', given: ['Suresh'] }] };
  const fields = { firstName: 'Ravi', lastName: '', email: '' };
  const { name, telecom } = withRegistration(patient, fields, emptyDocument);
  expect([name, telecom]).toEqual([[{ text: 'Ravi', given: ['Ravi'] }], undefined]);
});
