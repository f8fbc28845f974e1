/*
 * Checks the functions that turn FHIR records into what the screens show, and a few small helpers
 * around a visit: the check-in, the website's cookies and the minutes since a call. Nothing is
 * rendered and no gateway is started; each test builds records with just the fields it needs,
 * casts them to the FHIR types and calls one function directly. Two readers overlap:
 * readConsultation takes a whole bundle, readPrescription the list of its entries. Several tests
 * therefore pass the same entries to both and expect the same answer, so a rule changed in one
 * reader must hold in the other too.
 */
import type { Appointment, Bundle, BundleEntry } from 'fhir/r4';
import { toExtensions } from '@/base/helpers/fhir';
import { createCheckIn } from '../shared/createCheckIn';
import { readAppointment } from '../shared/readAppointment';
import { getOnlyOrderKind } from './getOnlyOrderKind';
import { readConsultation } from './readConsultation';
import { readPrescription } from './readPrescription';
import { minutesSince } from './useMinutesSince';
import { getCookiesForTC } from './websiteSession';

// Jest hoists this call above the imports, so modules that read the store already get this stub
// when they load. It offers only getState with a stored language; code under test that needs
// another part of the state or another store method has to find it added here.
jest.mock('@/base/store/store', () => ({
  store: { getState: () => ({ userReducer: { storedLanguageCode: 'en' } }) },
}));

test('a check-in without a clinic or a booking number sends null in their place', () => {
  const patient = { status: 'accepted', actor: { type: 'Patient', reference: 'P1' } } as const;
  const appointment = {
    resourceType: 'Appointment',
    id: '7',
    status: 'booked',
    participant: [patient],
  } as const;
  // The round trip through JSON compares what is sent, not the object in memory. JSON turns an
  // undefined array item into null and drops an undefined property, so the extensions keep their
  // three places while fields without a value disappear.
  expect(JSON.parse(JSON.stringify(createCheckIn(readAppointment(appointment as never))))).toEqual({
    resourceType: 'Encounter',
    id: '',
    subject: { reference: 'P1', type: 'Patient' },
    extension: [{ url: 'appointmentId', valueString: '7' }, null, null],
    type: [{ coding: [{ code: 'OPD' }] }],
    participant: [{ individual: { type: 'Practitioner' } }],
  });
});

// Both conditions must hold, and the flag arrives as a text: "false" is a non-empty string and
// must still count as no. The third row shows that a cancelled visit stays closed to a follow-up
// although the flag allows it.
test.each([
  ['Fulfilled', 'true', true],
  ['Completed', 'true', true],
  ['Cancelled', 'true', false],
  ['Completed', 'false', false],
])(
  'a patient can book a follow-up only after a visit that has taken place: %s, %s',
  (bookingStatus, allowed, expected) => {
    const extension = toExtensions({ followUpConsultAllowed: allowed, bookingStatus });
    // The record's own status is the status of the response.
    const record = { status: 200, extension } as object as Appointment;
    expect(readAppointment(record).canFollowUp).toBe(expected);
  },
);

// A missing orderLabTest counts as permission, so only an explicit false or an expired
// consultation blocks the order. The last row differs from the first only in isExpired, which is
// enough to turn the answer to false.
test.each([
  [undefined, false, true],
  [false, false, false],
  [undefined, true, false],
])(
  'lab tests can be ordered unless the record says otherwise: %s, %s',
  (orderLabTest, isExpired, expected) => {
    const encounter = { resourceType: 'Encounter', extension: toExtensions({ orderLabTest, isExpired }) };
    const { areLabTestsOrderable } = readConsultation({
      entry: [{ resource: encounter }],
    } as object as Bundle);
    expect(areLabTestsOrderable).toBe(expected);
  },
);

test('reads a prescription with missing fields, and each dose of the medicines that are still to be taken', () => {
  // The id is derived from the status, so the four active requests share M-active and only the
  // first entry has M-stopped. That is how the number expected below points to exactly one
  // request.
  const request = (status: string, ...dosageInstruction: object[]) => ({
    resource: { resourceType: 'MedicationRequest', id: `M-${status}`, status, dosageInstruction },
  });
  const dose = (text: string, value: number, unit: string, extensions = {}) => ({
    text,
    doseAndRate: [{ doseQuantity: { value, unit } }],
    timing: { extension: toExtensions(extensions) },
  });
  // The stopped request comes first on purpose: it is dropped from the medicines but still
  // supplies the transaction number. An active request without any dosage instruction adds no row,
  // one with two instructions adds two, and the three statuses of the last line add none.
  const entry = [
    request('stopped', dose('Old pills', 5, 'mg')),
    request('active', dose('Pills', 50, 'µg', { frequency: 'every 8 hours', duration: '5 days' })),
    request('active'),
    request('active', { text: 'Cream' }),
    request('active', dose('Insulin', 10, 'units'), dose('Insulin', 20, 'units')),
    ...['on-hold', 'cancelled', 'entered-in-error'].map(status => request(status, dose('Old', 5, 'mL'))),
  ];
  const { medicines, transactionId } = readConsultation({ entry } as object as Bundle);
  // The whole prescription is ordered under the number of its first medicine.
  expect(transactionId).toBe('M-stopped');
  expect(medicines.map(({ tabletName, Dosage }) => [tabletName, Dosage])).toEqual([
    ['Pills', '50 µg'],
    ['Cream', ''],
    ['Insulin', '10 units'],
    ['Insulin', '20 units'],
  ]);
  // An array given to toMatchObject must also have the same length, while an empty object matches
  // any row, so the two insulin rows are only counted here. Missing fields are filled differently:
  // the frequency becomes an empty text, the duration and the instruction a dash.
  expect(medicines).toMatchObject([
    { Frequency: 'every 8 hours', Duration: '5 days', Instruction: '-', IsNonMed: false },
    { Frequency: '', Duration: '-' },
    {},
    {},
  ]);
  // A bundle may lack its entry list altogether; the reader must then return empty lists instead
  // of failing.
  expect(readConsultation({} as Bundle)).toMatchObject({ medicines: [], isPrescriptionOrderable: false });
});

test('reads each dosage instruction of a prescription in the medical records, and each real number once', () => {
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
  // Number 77 occurs twice and is expected once, at its first position. 79 belongs to a cancelled
  // request, so neither its number nor medicine D may appear, and 12345678 is not to be listed
  // either.
  const requests = [
    request('77', ['A', 'B']),
    request('12345678', []),
    request('78', ['C']),
    request('77', []),
    request('79', ['D'], 'cancelled'),
  ];
  const { medicines, erxNumbers } = readPrescription(requests as BundleEntry[]);
  expect(erxNumbers).toEqual(['77', '78']);
  // A and B come from one request, so the food instruction of that request is repeated on each of
  // its rows.
  expect(medicines.map(({ tabletName, Instruction }) => [tabletName, Instruction])).toEqual(
    ['A', 'B', 'C'].map(name => [name, 'after food']),
  );
  expect(readPrescription([])).toMatchObject({ medicines: [], erxNumbers: [], appointmentId: '' });
});

// The unit is written once if both ends share it or the lower end has none, and twice if they
// differ, as in 500 mg–1 g. A lower value of 0 is a real value and must not be taken for a missing
// one. Without a lower end only the upper one is shown, and an empty range gives an empty text.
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
  for (const result of [readPrescription(entry), readConsultation({ entry } as Bundle)])
    expect(result.medicines[0]!.Dosage).toBe(dose);
});

// The position of an extension doesn't matter: foodIntake is found before or after quantity. The
// quantity, the number and isNonMed are never shown as an instruction, so a prescription that has
// nothing else gets an empty text.
test.each([
  [['quantity', 'foodIntake'], 'foodIntake'],
  [['foodIntake', 'quantity'], 'foodIntake'],
  [['eRxNo', 'quantity', 'foodIntake'], 'foodIntake'],
  [['quantity', 'howToTake'], 'howToTake'],
  [['quantity'], ''],
  [['isNonMed', 'eRxNo'], ''],
  [['eRxNo', 'quantity'], ''],
])('from the extensions %j of a prescription, "%s" is read as the instruction', (urls, instruction) => {
  // Each extension carries its own url as its value, so the instruction that comes out tells which
  // extension it was read from.
  const extension = urls.map(url => ({ url, valueString: url }));
  const resource = { resourceType: 'MedicationRequest', extension, dosageInstruction: [{ text: 'Pills' }] };
  const { medicines } = readPrescription([{ resource }] as BundleEntry[]);
  expect(medicines[0]!.Instruction).toBe(instruction);
});

test('a consultation contains exactly the valid diagnoses, tests and medicines, also if only their code has a name', () => {
  // The first coding has no display, so a reader that looks only at the first one finds no name.
  const toCode = (display: string) => ({ coding: [{ code: '1' }, { code: '2', display }] });
  // The names follow an order of preference. For a diagnosis or test the text comes before the
  // display of a code: Asthma, not Asthma, mild. For a medicine the text of the dosage instruction
  // comes first, then the text of the concept, then its display, which gives Cetirizine,
  // Salbutamol and Budesonide. The refuted diagnosis, the cancelled test and the medicine marked
  // doNotPerform must be missing from the result.
  const records = [
    { resourceType: 'Condition', code: { text: 'Asthma', ...toCode('Asthma, mild') } },
    { resourceType: 'Condition', code: toCode('Hay fever') },
    {
      resourceType: 'Condition',
      code: { text: 'Diabetes' },
      verificationStatus: { coding: [{ code: 'refuted' }] },
    },
    { resourceType: 'DiagnosticReport', status: 'registered', code: { text: 'Vitamin D' } },
    { resourceType: 'DiagnosticReport', status: 'final', code: toCode('Blood count') },
    { resourceType: 'DiagnosticReport', status: 'cancelled', code: { text: 'Potassium' } },
    ...[
      { dosageInstruction: [{ text: 'Cetirizine' }], medicationCodeableConcept: toCode('R06AE07') },
      { dosageInstruction: [{}], medicationCodeableConcept: { text: 'Salbutamol' } },
      { dosageInstruction: [{}], medicationCodeableConcept: toCode('Budesonide') },
      { dosageInstruction: [{ text: 'Aspirin' }], doNotPerform: true },
    ].map(medicine => ({ resourceType: 'MedicationRequest', status: 'active', ...medicine })),
  ];
  const entry = records.map(resource => ({ resource })) as object as BundleEntry[];
  for (const result of [readPrescription(entry), readConsultation({ entry } as Bundle)]) {
    expect([result.notes, result.labTests]).toEqual([
      ['Asthma', 'Hay fever'],
      ['Vitamin D', 'Blood count'],
    ]);
    expect(result.medicines.map(({ tabletName }) => tabletName)).toEqual([
      'Cetirizine',
      'Salbutamol',
      'Budesonide',
    ]);
  }
});

// Both kinds of visit share the code AMB, so the name has to come from the other code. If no code
// is known, a neutral text key takes its place.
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
  ['expired medicines', { labTests: [], isExpired: true }, undefined],
])('the large button below a consultation with %s orders the right thing: %#', (_, changes, expected) => {
  // The changes are spread last and so replace the defaults, which describe a valid consultation
  // with one medicine and one test.
  const consultation = { medicines: [{}], labTests: ['A'], isExpired: false, ...changes };
  // Computed from the lists alone, without the expiry. In the last row OrderPrescription is
  // therefore true, and the expected undefined can only come from isExpired in the consultation
  // itself.
  const isOrderable = {
    OrderPrescription: consultation.medicines.length > 0,
    LabTest: consultation.labTests.length > 0,
  };
  expect(getOnlyOrderKind(isOrderable, consultation as never)).toBe(expected);
});

test('the website receives the session in its own format', () => {
  const token = `x.${btoa(JSON.stringify({ sub: 'u1' }))}.x`;
  const values = getCookiesForTC(token, "r1~'").map(({ name, value, httpOnly }) => [
    name,
    atob(value),
    httpOnly,
  ]);
  // The refresh token r1~' shows the double escaping. As JSON it gains quotes, which
  // encodeURIComponent turns into %22 while it leaves ~ and ' alone. The second pass escapes the
  // percent sign to %25 and these two characters to %7E and %27, hence %2522r1%7E%27%2522. Only
  // kcToken may be readable by scripts.
  expect(values).toEqual([
    ['kcIdToken', token, true],
    ['kcRefreshToken', '%2522r1%7E%27%2522', true],
    ['kcToken', token, false],
    ['userId', 'u1', true],
  ]);
});

// A started minute counts as a whole one: 59 and 60 seconds give 1, 61 give 2. A call that ends
// slightly in the future, by a clock that runs ahead, gives 0. toBe distinguishes 0 from -0, so a
// bare Math.ceil(-59 / 60) would fail the last row.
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
