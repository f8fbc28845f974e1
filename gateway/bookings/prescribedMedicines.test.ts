/*
 * Checks which medicines a visit leads to, against the real seed data: for each speciality and
 * several ages, around a birthday, and for members of the care programme. The tests share one
 * seeded state and one fixed time, and the first two overwrite the same patient's birth date
 * before they ask for medicines.
 */
import type { Appointment } from 'fhir/r4';
import { toExtensions } from '../../src/base/helpers/fhir';
import type { PatientCall } from '../routers';
import { doctors } from '../seed/doctors/doctors';
import { specialities } from '../seed/doctors/specialities';
import { getProductBySku } from '../seed/pharmacy/catalogue';
import { seedState } from '../state';
import { isExpired } from './medicines';
import { getPrescribedMedicines } from './prescribedMedicines';

const now = Date.parse('2026-12-24T06:00:00Z');
const state = seedState(now);
const call = { state, now } as PatientCall;
const patient = 'somebody';

const visitTo = (speciality: string) => {
  const { id, clinicIds } = doctors.find(doctor => doctor.speciality.en === speciality)!;
  const reference = `${id}-${clinicIds[0]}-P-20261224-540`;
  return {
    slot: [{ reference }],
    start: new Date(now).toISOString(),
    participant: [{ actor: { type: 'Patient', reference: patient } }],
  } as unknown as Appointment;
};

// 11 and 12 lie on both sides of the age at which the forbidden titles change.
test.each([1, 3, 11, 12, 40, 80])(
  'each doctor prescribes medicines for patients aged %d, and none for other ages',
  age => {
    // With a birthday on 1 January, the age is already reached on the day of the visit in
    // December.
    state.patients[patient] = { birthDate: `${2026 - age}-01-01` } as never;
    for (const { en } of specialities) {
      const products = getPrescribedMedicines(call, visitTo(en)).map(({ sku }) => getProductBySku(sku)!);
      // The speciality stands on both sides only so that a failure names it.
      expect([en, products.length]).not.toEqual([en, 0]);
      const titles = products.map(({ title, size }) => `${title.en} ${size?.en}`);
      const isForChildren = /syrup|child|chew|baby/i;
      expect(titles.filter(title => (age < 12 ? / mg .*tablets/ : isForChildren).test(title))).toEqual([]);
    }
  },
);

test("a later birthday doesn't change the medicines that were prescribed", () => {
  // The patient is 11 on the day of the visit, 24 December 2026, and turns 12 the day after. The
  // second call is made on 27 December, but the visit keeps its start.
  state.patients[patient] = { birthDate: '2014-12-25' } as never;
  const [before, after] = [now, now + 3 * 24 * 60 * 60_000].map(day =>
    getPrescribedMedicines({ ...call, now: day }, visitTo('General Medicine')),
  );
  expect(after).toEqual(before);
});

test('members of the programme get medicines for their illness until the next consultation', () => {
  const [first, second] = ['410001', '410002'].map(id => state.appointments[id]!);
  expect(getPrescribedMedicines(call, second!).map(({ name }) => name.en)).toEqual([
    'Metformin 500 mg',
    'Test strips',
  ]);
  // The second consultation was forty days ago.
  expect([isExpired(call, first!), isExpired(call, second!)]).toEqual([true, false]);
  // The same visit without the programme's flag has expired, so it is the flag that keeps it open.
  const ordinary = { ...second!, extension: toExtensions({ isCDP: false }) };
  expect(isExpired(call, ordinary)).toBe(true);
});
