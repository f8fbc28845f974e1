import { getPatientAge, validatePatientAge } from './patientAge';

test.each([
  ['2006-05-01', 18, true],
  ['2006-05-02', 17, false],
  ['', undefined, false],
  [undefined, undefined, false],
])('the age of a patient who was born on "%s"', (birthDate, age, isAdult) => {
  jest.setSystemTime(new Date(2024, 4, 1, 0, 30));
  expect(getPatientAge(birthDate)).toBe(age);
  expect(validatePatientAge(birthDate)).toBe(isAdult);
});
