import { waitFor } from '@testing-library/react-native';
import type { Address, ContactPoint, HumanName, Patient } from 'fhir/r4';
import { toExtension, toExtensions, withExtension } from '@/base/helpers/fhir';
import { navigationRef } from '@/base/navigation/ref';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { setTestLanguage } from '../../../../testing/setTestLanguage';
import { press, type } from '../../../../testing/userActions';
import { memberScreens } from '../family/routes';
import { profileScreens } from '../profile/routes';
import { CompleteProfileHomecare } from './CompleteProfileHomecare';

const [HOLDER, SON] = ['9715010000000', '9715010000001'];

const name: HumanName = {
  use: 'official',
  text: 'Mr. José Rajesh K',
  prefix: ['Mr.'],
  given: ['José', 'Rajesh'],
  family: 'K ',
};
const arabicName: HumanName = { text: 'خوسيه راجيش ك', given: ['خوسيه', 'راجيش'], family: 'ك' };
const mobile: ContactPoint = { system: 'phone', value: '+971-501000000', use: 'mobile' };
const email: ContactPoint = { system: 'email', value: 'jose@example.com', rank: 1 };
const workEmail: ContactPoint = { system: 'email', value: 'jose@work.example', use: 'work' };
const place = { text: 'Jumeirah', city: 'Dubai', state: 'Dubai', country: 'United Arab Emirates' };
const home: Address = { ...place, use: 'home', line: ['12 Al Wasl Road'], postalCode: '00971' };
const office: Address = { use: 'work', text: 'Al Reem Island', city: 'Abu Dhabi' };

const id = {
  system: 'https://hospital.example/ids',
  value: '784199012345671',
  period: { start: '2021-07-01', end: '2031-06-30' },
};
const front = { url: 'https://hospital.example/front', title: 'Front', size: 1200, creation: '2021-07-02' };
const back = { url: 'https://hospital.example/back', contentType: 'image/png', hash: 'c2lkZQ==' };
const emiratesId = [
  toExtension('id', id),
  toExtension('frontSide', front),
  toExtension('backSide', back),
  { url: 'checkedBy', valueString: 'Reception' },
];
const passport = toExtension('passport', [
  toExtension('id', { value: 'A1234567' }),
  toExtension('frontSide', { url: 'https://hospital.example/passport' }),
]);

/** A record as hospitals store it. The forms show only a part of it. */
const createRecord = (patientId: string): Patient => ({
  resourceType: 'Patient',
  id: patientId,
  identifier: [{ value: 'MRN-7' }],
  name: [name, arabicName],
  telecom: [mobile, email, workEmail],
  gender: 'male',
  birthDate: '1990-02-03',
  maritalStatus: { text: 'Married' },
  address: [home, office],
  photo: [{ url: 'https://hospital.example/portrait', title: 'Portrait' }],
  extension: [
    ...toExtensions({
      status: 'VERIFIED',
      completeProfile: true,
      isPrimary: patientId === HOLDER,
      relationShip: 'Son',
      visaStatus: 'Residence',
      nationality: { code: 'IN', display: 'Indian' },
      documentList: [toExtension('emiratesId', emiratesId), passport],
    }),
    { url: 'bloodGroup', valueCode: 'O+' },
  ],
});
const { extension } = createRecord(HOLDER);

let application: Awaited<ReturnType<typeof startApplication>>;
/** The record that was sent last. */
let sent: Patient | undefined;

/** The local gateway only answers with documented fields. A hospital sends its whole record, and expects it back. */
function answerWithWholeRecords() {
  const { fetch } = globalThis;
  globalThis.fetch = async (address, init) => {
    const request = new Request(address as string, init);
    const [, patientId] = /\/patient-service\/Patient\/(\d*)$/.exec(new URL(request.url).pathname) ?? [];
    if (patientId !== undefined && request.method !== 'GET') sent = await request.clone().json();
    const answer = await fetch(request);
    const isRead = !!patientId && request.method === 'GET' && answer.ok;
    return isRead ? Response.json(application.gateway.state.patients[patientId]) : answer;
  };
}

function Cart() {
  return <CompleteProfileHomecare visible isFromHomecare onClose={() => {}} />;
}
const Page = () => null;

beforeAll(async () => {
  application = await startApplication();
  answerWithWholeRecords();
});

const edit = (change: () => Promise<unknown>) => async () => {
  navigationRef.navigate('CompleteProfile', { isEdit: true });
  await change();
  await press('Update');
};

test.each<[string, () => Promise<unknown>, Partial<Patient>]>([
  [
    'nothing, when the ID is confirmed before a booking',
    async () => {
      navigationRef.navigate('VelmoHealthProfile', { isFromBookAppointment: true });
      await press('Continue');
    },
    {},
  ],
  [
    'nothing, when care at home is ordered',
    async () => {
      navigationRef.navigate('MySettings');
      await advanceClock(1000);
      await press('Continue booking');
    },
    {},
  ],
  [
    'nothing, when care at home is ordered before the record has arrived',
    async () => {
      const late = { path: `Patient/${HOLDER}`, mode: 'late', status: 0, times: 2, ms: 9000 } as const;
      application.gateway.simulatedFailures = [late];
      navigationRef.navigate('MySettings');
      // Until then, another request for the record would wait for the first one.
      await advanceClock(1000);
      await press('Continue booking');
    },
    {},
  ],
  [
    'nothing, when the profile is completed',
    async () => {
      navigationRef.navigate('CompleteProfile');
      await press('Submit');
    },
    {},
  ],
  [
    'nothing, in Arabic',
    async () => {
      await setTestLanguage('ar');
      navigationRef.navigate('CompleteProfile', { isEdit: true });
      await press('تحديث');
    },
    {},
  ],
  [
    'nothing, when the same country is chosen again in Arabic',
    async () => {
      await setTestLanguage('ar');
      navigationRef.navigate('CompleteProfile', { isEdit: true });
      await press(/^الدولة/);
      await press('الإمارات العربية المتحدة', 'radio');
      await press('تحديث');
    },
    {},
  ],
  [
    'the name, which the hospital itself has changed before care at home is ordered',
    async () => {
      application.gateway.state.patients[HOLDER]!.name = [{ text: 'Omar K', given: ['Omar'], family: 'K' }];
      navigationRef.navigate('MySettings');
      await advanceClock(1000);
      await press('Continue booking');
    },
    { name: [{ text: 'Omar K', given: ['Omar'], family: 'K' }] },
  ],
  [
    'the first name',
    edit(() => type('First name', 'Joseph')),
    { name: [{ ...name, text: 'Joseph K', given: ['Joseph'], family: 'K' }, arabicName] },
  ],
  [
    'the last name',
    edit(() => type('Last name', 'Kumar')),
    { name: [{ ...name, text: 'José Rajesh Kumar', family: 'Kumar' }, arabicName] },
  ],
  [
    'the e-mail address',
    edit(() => type('E-mail address', 'jose@home.example')),
    { telecom: [mobile, { ...email, value: 'jose@home.example' }, workEmail] },
  ],
  [
    'the home address, with its street and postal code',
    edit(() => type('Area', 'Al Barsha')),
    { address: [{ ...place, use: 'home', text: 'Al Barsha' }, office] },
  ],
  [
    'the nationality',
    edit(async () => {
      await press(/^Nationality/);
      await press('Iceland', 'radio');
    }),
    { extension: withExtension(extension, 'nationality', { code: 'IS' }) },
  ],
  [
    'the number of the ID',
    edit(() => type('Emirates ID number', '784199012345689')),
    {
      extension: withExtension(extension, 'documentList', [
        toExtension('emiratesId', withExtension(emiratesId, 'id', { ...id, value: '784-1990-1234568-9' })),
        passport,
      ]),
    },
  ],
  [
    'the last name of a relative',
    async () => {
      navigationRef.navigate('AddEditFamilyMember', { userProfile: { resource: createRecord(SON) } });
      await type('Last name', 'Kumar');
      await press('Update');
    },
    { name: [{ ...name, text: 'José Rajesh Kumar', family: 'Kumar' }, arabicName] },
  ],
])('the hospital gets back its own record, and only this has changed: %s', async (_, save, changed) => {
  const { gateway } = application;
  gateway.reset();
  sent = undefined;
  for (const patientId of [HOLDER, SON]) gateway.state.patients[patientId] = createRecord(patientId);
  await setTestLanguage('en');
  await renderScreens([
    { name: 'TabBar', component: Page },
    { name: 'MySettings', component: Cart },
    ...memberScreens,
    ...profileScreens,
  ]);
  await signIn('501000000');
  await save();
  await waitFor(() => expect(sent).toBeDefined());
  expect(sent).toEqual({ ...createRecord(sent!.id!), ...changed });
});
