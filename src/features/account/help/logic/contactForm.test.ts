import type { Patient } from 'fhir/r4';
import { startLanguages } from '@/app/start/languages';
import { updateLocaleCheck } from '@/base/texts/language';
import { contactFaults, contactRequest, typedInto, type ContactFields } from './contactForm';

const filled: ContactFields = {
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
])('with %j these fields are wrong: %j', (change, wrong) => {
  const faults = contactFaults({ ...filled, ...change }, true);
  expect(Object.keys(faults)).toEqual(wrong);
  // Who is signed in has no such fields.
  const asked = wrong.filter(field => !['name', 'email', 'mobile'].includes(field));
  expect(Object.keys(contactFaults({ ...filled, ...change }, false))).toEqual(asked);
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
])('the field "%s" takes up of "%s": %s', (field, text, taken) =>
  expect(typedInto(field, text, filled)).toBe(taken),
);

test('the service desk gets the number as it is dialled, and of patients who they are in the hospital', () => {
  const request = { templateType: 'default_request', subject: 'QMX Support Request - Something else' };
  expect(contactRequest({ ...filled, mobile: '0501234567' })).toEqual({
    ...request,
    description:
      'Name:Sara Ali Email:sara@example.com Mobile Number:971-501234567 Message: When are you open?',
  });
  const known = {
    ...request,
    description: 'Name :Sara Ali Message : When are you open?',
    userType: 'Patient',
    userId: 'P1',
    serviceType: 'Appointments',
  };
  const extension: Patient['extension'] = [
    { url: 'hisSystem', valueIdentifier: { value: 'H1', system: 'Tavrin' } },
  ];
  expect(contactRequest(filled, { id: 'P1', extension })).toEqual({
    ...known,
    hisSystemId: 'H1',
    hisSystemName: 'Tavrin',
  });
  expect(contactRequest(filled, { id: 'P1' })).toEqual({ ...known, hisSystemId: '', hisSystemName: '' });
});
