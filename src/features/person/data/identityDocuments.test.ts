import { sendRequest } from '@/server/network/sendRequest';
import { openSession, startApplication } from '../../../../testing/application';
import { parseDocument, readEmiratesID } from './identityDocuments';

const page = (...lines: string[]) => [
  { lines: lines.map(line => ({ words: line.split(' ').map(text => ({ text })) })) },
];
const parse = (...lines: string[]) => parseDocument(page(...lines));

test.each([
  ['a passport', 'Passport No A1234567', 'A1234567'],
  ['a passport after the number of a card', '784-1990-1234567-1 123456789', '123456789'],
  ['a card without its dashes', '784199012345671', ''],
])('the number of %s', (_, line, number) => expect(parse(line).emiratesId).toBe(number));

beforeAll(() => jest.setSystemTime(new Date(2026, 0, 15)));

test.each([
  ['the first date, and the last', '01/02/1990 03/04/2030 05/06/2031', '01/02/1990', '05/06/2031'],
  ['a date before its label', 'DOB:01/02/1990 Exp:05/06/2031', '01/02/1990', '05/06/2031'],
  ['the expiry date before the date of birth', '05/06/2031 01/02/1990', '01/02/1990', '05/06/2031'],
  ['only a date in the future', '05/06/2031', '', '05/06/2031'],
  ['today', '15/01/2026', '15/01/2026', ''],
  ['dates that don’t exist', '00/01/1990 31/02/1990 01/03/1990', '01/03/1990', ''],
])('dates: %s', (_, line, dob, emairateExpiryDate) =>
  expect(parse(line)).toMatchObject({ dob, emairateExpiryDate }),
);

test('an unreadable photo gives empty fields', () =>
  expect(parseDocument(undefined)).toEqual({
    allData: '',
    emiratesId: '',
    dob: '',
    emairateExpiryDate: '',
    name: '',
  }));

test('two photos that are sent together each get their own answer', async () => {
  await startApplication();
  await openSession('501000000');
  const [front, back] = await Promise.all([
    sendRequest(readEmiratesID, { params: { base64: '/9j/front' } }),
    sendRequest(readEmiratesID, { params: { base64: 'cut off' } }),
  ]);
  expect(front).toMatchObject({ name: ' Mariam Al Mazrouei', dob: '14/03/1988' });
  expect(back.emiratesId).toBe('');
});
