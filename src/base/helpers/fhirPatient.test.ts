import { extractFirstName, getFullNameOfUser, getPatientAge, validatePatientAge } from './fhirPatient';

test.each([
  ['2006-05-01', 18, true],
  ['2006-05-02', 17, false],
  ['', undefined, false],
  [undefined, undefined, false],
])('born %s', (birthDate, age, isAdult) => {
  jest.setSystemTime(new Date(2024, 4, 1, 0, 30));
  expect(getPatientAge(birthDate)).toBe(age);
  expect(validatePatientAge(birthDate)).toBe(isAdult);
});

test('names in their parts', () => {
  const name = { text: 'Dr. Sara Noor Ali', given: ['Sara', 'Noor'], family: 'Ali', prefix: ['Dr.'] };
  expect(getFullNameOfUser([name])).toEqual({ firstName: 'Sara,Noor', lastName: 'Ali', prefix: 'Dr.' });
  expect(getFullNameOfUser([{ text: 'Sara Ali' }])).toEqual({
    firstName: 'Sara Ali',
    lastName: '',
    prefix: '',
  });
  expect(getFullNameOfUser([])).toEqual({});
  expect([' Sara  Ali', '', undefined].map(extractFirstName)).toEqual(['Sara', '', '']);
});
