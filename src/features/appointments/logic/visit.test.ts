import type { Appointment, Bundle, BundleEntry } from 'fhir/r4';
import { toExtensions } from '@/base/helpers/fhir';
import { readAppointment } from '../shared/readAppointment';
import { checkInRecord } from '../shared/checkInRecord';
import { readConsultation } from './readConsultation';
import { readPrescription } from './readPrescription';
import { standAloneOrder } from './standAloneOrder';
import { minutesSince } from './useMinutesSince';
import { getCookiesForTC } from './websiteSession';

jest.mock('@/base/store/handle', () => ({
  store: { getState: () => ({ userReducer: { storedLanguageCode: 'en' } }) },
}));

test('who checks in without a clinic or a booking number leaves their places in the list empty', () => {
  const patient = { status: 'accepted', actor: { type: 'Patient', reference: 'P1' } } as const;
  const appointment = {
    resourceType: 'Appointment',
    id: '7',
    status: 'booked',
    participant: [patient],
  } as const;
  expect(JSON.parse(JSON.stringify(checkInRecord(readAppointment(appointment as never))))).toEqual({
    resourceType: 'Encounter',
    id: '',
    subject: { reference: 'P1', type: 'Patient' },
    extension: [{ url: 'appointmentId', valueString: '7' }, null, null],
    type: [{ coding: [{ code: 'OPD' }] }],
    participant: [{ individual: { type: 'Practitioner' } }],
  });
});

test.each([
  ['Fulfilled', 'true', true],
  ['Completed', 'true', true],
  ['Cancelled', 'true', false],
  ['Completed', 'false', false],
])('the doctor sees a patient again after a visit that was held: %s, %s', (bookingStatus, allowed, may) => {
  const extension = toExtensions({ followUpConsultAllowed: allowed, bookingStatus });
  // In its own field stands the status of the answer.
  const record = { status: 200, extension } as object as Appointment;
  expect(readAppointment(record).mayFollowUp).toBe(may);
});

test.each([
  [undefined, false, true],
  [false, false, false],
  [undefined, true, false],
])('lab tests can be ordered unless somebody says otherwise: %s, %s', (orderLabTest, isExpired, may) => {
  const encounter = { resourceType: 'Encounter', extension: toExtensions({ orderLabTest, isExpired }) };
  const { areLabTestsOrderable } = readConsultation({ entry: [{ resource: encounter }] } as object as Bundle);
  expect(areLabTestsOrderable).toBe(may);
});

test('a prescription is read as far as it is written, with each dose of what is still to be taken', () => {
  const request = (status: string, ...dosageInstruction: object[]) => ({
    resource: { resourceType: 'MedicationRequest', id: `M-${status}`, status, dosageInstruction },
  });
  const dose = (text: string, value: number, unit: string, extensions = {}) => ({
    text,
    doseAndRate: [{ doseQuantity: { value, unit } }],
    timing: { extension: toExtensions(extensions) },
  });
  const entry = [
    request('stopped', dose('Old pills', 5, 'mg')),
    request('active', dose('Pills', 50, 'µg', { frequency: 'every 8 hours', duration: '5 days' })),
    request('active'),
    request('active', { text: 'Cream' }),
    request('active', dose('Insulin', 10, 'units'), dose('Insulin', 20, 'units')),
    ...['on-hold', 'cancelled', 'entered-in-error'].map(status => request(status, dose('Old', 5, 'mL'))),
  ];
  const { medicines, transactionId } = readConsultation({ entry } as object as Bundle);
  // Under the number of the first the whole is ordered.
  expect(transactionId).toBe('M-stopped');
  expect(medicines.map(({ tabletName, Dosage }) => [tabletName, Dosage])).toEqual([
    ['Pills', '50 µg'],
    ['Cream', ''],
    ['Insulin', '10 units'],
    ['Insulin', '20 units'],
  ]);
  expect(medicines).toMatchObject([
    { Frequency: 'every 8 hours', Duration: '5 days', Instruction: '-', IsNonMed: false },
    { Frequency: '', Duration: '-' },
    {},
    {},
  ]);
  expect(readConsultation({} as Bundle)).toMatchObject({ medicines: [], isPrescriptionOrderable: false });
});

test('a prescription of the records tells each way to take a thing, and each real number once', () => {
  const request = (number: string, instructions: string[], status = 'active') => ({
    resource: {
      resourceType: 'MedicationRequest',
      status,
      dosageInstruction: instructions.map(text => ({ text })),
      extension: [
        { url: 'eRxNo', valueString: number },
        { url: 'foodIntake', valueString: 'after food' },
      ],
    },
  });
  const requests = [
    request('77', ['A', 'B']),
    request('12345678', []),
    request('78', ['C']),
    request('77', []),
    request('79', ['D'], 'cancelled'),
  ];
  const { medicines, erxNumbers } = readPrescription(requests as BundleEntry[]);
  expect(erxNumbers).toEqual(['77', '78']);
  expect(medicines.map(({ tabletName, Instruction }) => [tabletName, Instruction])).toEqual(
    ['A', 'B', 'C'].map(name => [name, 'after food']),
  );
  expect(readPrescription([])).toMatchObject({ medicines: [], erxNumbers: [], appointmentId: '' });
});

test.each([
  [{ low: { value: 1, unit: 'tablets' }, high: { value: 2, unit: 'tablets' } }, '1–2 tablets'],
  [{ low: { value: 0 }, high: { value: 2, unit: 'tablets' } }, '0–2 tablets'],
  [{ low: { value: 500, unit: 'mg' }, high: { value: 1, unit: 'g' } }, '500 mg–1 g'],
  [{ high: { value: 2, unit: 'tablets' } }, '2 tablets'],
  [{}, ''],
])('a dose can be a range: %j', (doseRange, dose) => {
  const dosageInstruction = [{ text: 'Pills', doseAndRate: [{ doseRange }] }];
  const resource = { resourceType: 'MedicationRequest', dosageInstruction };
  const entry = [{ resource }] as BundleEntry[];
  for (const read of [readPrescription(entry), readConsultation({ entry } as Bundle)])
    expect(read.medicines[0]!.Dosage).toBe(dose);
});

test.each([
  [['quantity', 'foodIntake'], 'foodIntake'],
  [['foodIntake', 'quantity'], 'foodIntake'],
  [['eRxNo', 'quantity', 'foodIntake'], 'foodIntake'],
  [['quantity', 'howToTake'], 'howToTake'],
  [['quantity'], ''],
])('of a prescription’s extensions %j the instruction is "%s"', (urls, instruction) => {
  const extension = urls.map(url => ({ url, valueString: url }));
  const resource = { resourceType: 'MedicationRequest', extension, dosageInstruction: [{ text: 'Pills' }] };
  const { medicines } = readPrescription([{ resource }] as BundleEntry[]);
  expect(medicines[0]!.Instruction).toBe(instruction);
});

test.each([
  [['AMB', 'In-Person Consultation'], 'MyAppointments.InPersonConsultation'],
  [['AMB', 'Video Consultation'], 'BookAppointment.VideoConsultation'],
  [[undefined], 'AppointmentDetails.time'],
])('a visit with the codes %j is called %s', (codes, name) => {
  const resource = { resourceType: 'Encounter', type: [{ coding: codes.map(code => ({ code })) }] };
  expect(readPrescription([{ resource }] as BundleEntry[]).visit).toBe(name);
});

test.each([
  ['only medicines', { labTests: [] }, 'OrderPrescription'],
  ['only lab tests', { medicines: [] }, 'LabTest'],
  ['both', {}, undefined],
  ['medicines of long ago', { labTests: [], isExpired: true }, undefined],
])('one big button orders %s: %#', (_, differs, expected) => {
  const consultation = { medicines: [{}], labTests: ['A'], isExpired: false, ...differs };
  const isOrderable = {
    OrderPrescription: consultation.medicines.length > 0,
    LabTest: consultation.labTests.length > 0,
  };
  expect(standAloneOrder(isOrderable, consultation as never)).toBe(expected);
});

test('the website gets the session in the form in which it reads it', () => {
  const token = `x.${btoa(JSON.stringify({ sub: 'u1' }))}.x`;
  const values = getCookiesForTC(token, "r1~'").map(({ name, value, httpOnly }) => [
    name,
    atob(value),
    httpOnly,
  ]);
  expect(values).toEqual([
    ['kcIdToken', token, true],
    ['kcRefreshToken', '%2522r1%7E%27%2522', true],
    ['kcToken', token, false],
    ['userId', 'u1', true],
  ]);
});

test.each([
  [0, 0],
  [59, 1],
  [60, 1],
  [61, 2],
  [-59, 0],
])('%i seconds after a call it was %i minutes ago', (seconds, minutes) => {
  const now = Date.parse('2026-03-05T10:00:00Z');
  expect(minutesSince('2026-03-05T10:00:00Z', now + seconds * 1000)).toBe(minutes);
});
