import {
  emiratesIdFormatter,
  getEmiratesIdData,
  isEmiratesExpiryDate,
  isPassportValid,
} from './identityNumbers';

test.each([
  ['784', '784'],
  ['7841', '784-1'],
  ['784a-', '784'],
  ['784199012', '784-1990-12'],
  ['784199012345671', '784-1990-1234567-1'],
  ['784-1990-1234567-1', '784-1990-1234567-1'],
  ['784-1990-', '784-1990'],
  // Digits in the middle are missing, until the last one is typed.
  ['784-190-1234567-1', '784-190-1234567-1'],
  ['-1990-1234567-1', '-1990-1234567-1'],
  ['784-199234567-1', '784-199234567-1'],
  ['784-19٩01234567-1', '784-1990-1234567-1'],
])('%s is shown as %s', (typed, shown) => expect(emiratesIdFormatter(typed)).toBe(shown));

test.each([
  ['Exp:01/01/2020', true],
  ["'31/12/2099", true],
  ['32/01/2020', false],
  ['15/13/2020', false],
  ['01/01/2100', false],
  ['01/01/2020.', false],
])('%s ends in a date: %s', (word, isDate) => expect(isEmiratesExpiryDate(word)).toBe(isDate));

const line = (text: string) => ({ words: text.split(' ').map(word => ({ text: word })) });

test('the data of a card is found word by word', () => {
  const lines = [
    {},
    { words: [{}] },
    line('784-1990-1234567-1'),
    line('Name: Sara Ali'),
    line('Nationality: Jordan'),
    line('DOB:01/02/1990 03/04/2020 05/06/2031'),
    line('784-1990-7654321-2'),
  ];
  expect(getEmiratesIdData([{}, { lines }])).toEqual({
    allData:
      '\n\n\n\n\n\n784-1990-1234567-1\nName:SaraAli\nNationality:Jordan\nDOB:01/02/199003/04/202005/06/2031\n784-1990-7654321-2',
    emiratesId: '784-1990-7654321-2',
    dob: 'DOB01/02/1990',
    emairateExpiryDate: '05/06/2031',
    name: ' Sara Ali',
  });
});

test.each([
  ['ABC123456', true],
  ['ABCD12345', true],
  ['A1234567', true],
  ['A12345678', true],
  ['123456789', true],
  ['a1234567', false],
  ['784199012345671', false],
])('%s is the number of a passport: %s', (word, isNumber) => {
  expect(isPassportValid(word)).toBe(isNumber);
  expect(getEmiratesIdData([{ lines: [line(`No: ${word}`)] }]).emiratesId).toBe(isNumber ? word : '');
});
