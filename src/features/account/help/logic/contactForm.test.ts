import type { Patient } from 'fhir/r4';
import { startLanguages } from '@/app/start/languages';
import { updateLocaleCheck } from '@/base/texts/language';
import { validateContactForm, createContactRequest, normalizeInput, type ContactFields } from './contactForm';

const completeForm: ContactFields = {
  name: 'Sara Ali',
  email: 'sara@example.com',
  countryCode: '+971',
  mobile: '501234567',
  service: 'Appointments',
  topic: 'Something else',
  message: 'When are you open?',
};

beforeAll(() => {
  startLanguages();
  return updateLocaleCheck('en', false);
});

test.each<[Partial<ContactFields>, string[]]>([
  [{}, []],
  [{ mobile: '0501234567' }, []],
  [{ mobile: '50123456' }, ['mobile']],
  [{ countryCode: '+44', mobile: '7700900123' }, []],
  [{ countryCode: '+965', mobile: '51234567', email: 'sara+clinic@example.com' }, []],
  [{ countryCode: '+965', mobile: '51234' }, ['mobile']],
  [{ service: '', topic: '' }, ['service']],
  [{ topic: '', message: ' ' }, ['topic', 'message']],
  [{ name: ' ', email: 'sara' }, ['name', 'email']],
])('with %j these fields have errors: %j', (change, wrongFields) => {
  const errors = validateContactForm({ ...completeForm, ...change }, true);
  expect(Object.keys(errors)).toEqual(wrongFields);
  // Signed-in users don't have these fields.
  const wrongForPatient = wrongFields.filter(field => !['name', 'email', 'mobile'].includes(field));
  expect(Object.keys(validateContactForm({ ...completeForm, ...change }, false))).toEqual(wrongForPatient);
});

test.each<[keyof ContactFields, string, string | undefined]>([
  ['name', 'Sara Ali', 'Sara Ali'],
  ['name', 'سارة', undefined],
  ['email', ' sara@example.com ', 'sara@example.com'],
  ['message', ' b', undefined],
  ['message', 'a b', 'a b'],
  ['mobile', '+971 50 123 4567', '501234567'],
  ['mobile', '٠٥٠١٢٣٤٥٦٧', '0501234567'],
  ['mobile', '5012345678', undefined],
  // The user is still typing a number after its calling code.
  ['mobile', '97150123456', '97150123456'],
])('the field "%s" turns the input "%s" into: %s', (field, text, accepted) =>
  expect(normalizeInput(field, text, completeForm)).toBe(accepted),
);

test('the service desk gets a complete mobile number from guests, and the hospital’s id of patients', () => {
  const request = { templateType: 'default_request', subject: 'QMX Support Request - Something else' };
  expect(createContactRequest({ ...completeForm, mobile: '0501234567' })).toEqual({
    ...request,
    description:
      'Name:Sara Ali Email:sara@example.com Mobile Number:971-501234567 Message: When are you open?',
  });
  const patientRequest = {
    ...request,
    description: 'Name :Sara Ali Message : When are you open?',
    userType: 'Patient',
    userId: 'P1',
    serviceType: 'Appointments',
  };
  const extension: Patient['extension'] = [
    { url: 'hisSystem', valueIdentifier: { value: 'H1', system: 'Tavrin' } },
  ];
  expect(createContactRequest(completeForm, { id: 'P1', extension })).toEqual({
    ...patientRequest,
    hisSystemId: 'H1',
    hisSystemName: 'Tavrin',
  });
  expect(createContactRequest(completeForm, { id: 'P1' })).toEqual({
    ...patientRequest,
    hisSystemId: '',
    hisSystemName: '',
  });
});
