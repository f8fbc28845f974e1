/*
 * Checks the rules on age and gender that decide whom a doctor treats, which family members are
 * offered as patients, which children are listed as too young, and for which specialities
 * insurances pay. The clock is fixed, so that each birth date gives a known age. Specialities
 * appear in English and Arabic, since both must lead to the same rule.
 */
import type { Patient } from 'fhir/r4';
import {
  getBookAppointmentMessage,
  getProfileListArray,
  isThisSpecialityAllowed,
  getTooYoungChildren,
} from './eligibility';

beforeEach(() => jest.setSystemTime(new Date('2026-12-23T08:00:00Z')));

const profile = (birthDate: string | undefined, gender = 'female', isComplete = true) => ({
  resource: {
    resourceType: 'Patient',
    birthDate,
    gender,
    extension: [{ url: 'completeProfile', valueBoolean: isComplete }],
  } as Patient,
});
/**
 * Each pair lies on both sides of a birthday: whoever was born on 23 December 2013 turns 13 today,
 * while a birth date one day later still gives 12. The same holds for 18 and 17.
 */
const [twelve, thirteen, seventeen, eighteen] = ['2013-12-24', '2013-12-23', '2008-12-24', '2008-12-23'];

test.each([
  ['General Medicine', profile(twelve), false],
  ['General Medicine', profile(thirteen), true],
  ['الطب العام', profile(twelve), false],
  ['Internal Medicine', profile(twelve), false],
  ['Pediatrics', profile(seventeen), true],
  ['Pediatrics', profile(eighteen), false],
  ['طب الأطفال', profile(eighteen), false],
  ['Paediatrics', profile(eighteen), false],
  ['Obstetrics and Gynaecology', profile(eighteen, 'Male'), false],
  ['Obstetrics & Gynaecology', profile(eighteen, 'male'), false],
  ['النساء والولادة', profile(eighteen, 'male'), false],
  ['Obstetrics and Gynaecology', profile(eighteen), true],
  ['Cardiology', profile(twelve), true],
  // The profile isn't complete, and the form for that comes first.
  ['General Medicine', profile(undefined), true],
  ['General Medicine', profile(twelve, 'male', false), true],
  [undefined, profile(twelve), true],
])('%s treats %j: %s', (primarySpeciality, patient, isTreated) => {
  // An empty message means that the doctor treats the patient.
  expect(getBookAppointmentMessage({ primarySpeciality }, patient) === '').toBe(isTreated);
});

test('only patients whom the doctor treats can be chosen', () => {
  const family = [profile(eighteen, 'male'), profile(twelve), profile(undefined)];
  // Returns positions in the family, which works because the list contains the same objects as
  // `profiles`.
  const offered = (primarySpeciality?: string, profiles = family) =>
    getProfileListArray({ primarySpeciality }, profiles).map(entry => profiles.indexOf(entry));
  // The third member has no birth date. Rules on age offer only patients whose age is known, so
  // this one is missing here and for paediatrics, but is offered where gender alone decides.
  expect(offered('General Medicine')).toEqual([0]);
  expect(offered('طب الأطفال')).toEqual([1]);
  expect(offered('Obstetrics and Gynaecology')).toEqual([1, 2]);
  expect(offered('Cardiology')).toEqual([0, 1, 2]);
  // The account holder alone has nobody to change to.
  expect(offered('Cardiology', [family[0]!])).toEqual([]);
});

test('children who are too young for a speciality are listed', () => {
  const family = [
    profile(eighteen),
    profile(twelve),
    profile(thirteen),
    profile('2020-01-01'),
    profile(undefined),
  ];
  const getBirthDates = (primarySpeciality: string) =>
    getTooYoungChildren({ primarySpeciality }, family).map(({ birthDate }) => birthDate);
  // An unknown age counts as 13 here, so the member without a birth date isn't listed.
  expect(getBirthDates('General Medicine')).toEqual([twelve, '2020-01-01']);
  // Cardiologists treat children, too.
  expect(getBirthDates('Cardiology')).toEqual([]);
});

test('insurances pay neither for dentists nor for dietitians, in either language', () => {
  // A doctor without a speciality matches neither of the two exceptions, so the insurance may pay.
  const specialities = ['Dentistry', 'التغذية العلاجية', 'Cardiology', undefined];
  expect(specialities.map(primarySpeciality => isThisSpecialityAllowed({ primarySpeciality }))).toEqual([
    false,
    false,
    true,
    true,
  ]);
});
