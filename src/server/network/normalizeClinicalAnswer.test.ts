/*
 * Checks how `normalizeAnswer` prepares clinical records, both alone and as the `resource` of a
 * list's entry. The clock is fixed before each test, because whether a name, number or address is
 * former can depend on the time. Where nothing has to change, `toBe` demands the very same object.
 */
import { normalizeAnswer } from './normalizeAnswer';

const remark = { resourceType: 'OperationOutcome', issue: [{ severity: 'warning', code: 'not-supported' }] };
const record = (id: string) => ({ resourceType: 'Coverage', id });

beforeEach(() => jest.setSystemTime(new Date('2026-03-05T10:00:00Z')));

test('a server’s remark is removed from a list of records, but stays if it is the whole answer', () => {
  const entry = [{ resource: remark, search: { mode: 'outcome' } }, { resource: record('1') }];
  expect(normalizeAnswer({}, { total: 1, entry })).toEqual({ total: 1, entry: [{ resource: record('1') }] });
  expect(normalizeAnswer({}, { entry: [{ resource: remark }] })).toEqual({ entry: [] });
  expect(normalizeAnswer({}, remark)).toBe(remark);
});

const [former, current] = [{ text: 'former' }, { text: 'current' }];

// The present time is cut to the length of `end` and compared as text. On 5 March 2026, `2026-02`
// is over because `2026-03` is greater, but `2026-03` equals the cut time and still counts as
// current. At 10:00 an end at 09:00 on the same day is over, while the bare day isn't.
test.each([
  ['name', { use: 'old' }, {}],
  ['name', { use: 'maiden' }, { use: 'official' }],
  ['telecom', { period: { end: '2026-03-04' } }, { use: 'home' }],
  ['address', { period: { end: '2026-02' } }, { period: { end: '2026-03' } }],
  ['address', { period: { end: '2026-03-05T09:00:00Z' } }, { period: { end: '2026-03-05' } }],
])('a former %s (%j) is listed after the current one (%j)', (list, ofFormer, ofCurrent) => {
  const [formerEntry, currentEntry] = [
    { ...former, ...ofFormer },
    { ...current, ...ofCurrent },
  ];
  // The former entry comes first, so the test fails if the order is left alone.
  const patient = { resourceType: 'Patient', id: '1', [list]: [formerEntry, currentEntry] };
  const expected = { ...patient, [list]: [currentEntry, formerEntry] };
  expect(normalizeAnswer({}, patient)).toEqual(expected);
  expect(normalizeAnswer({}, { entry: [{ resource: patient }] })).toEqual({
    entry: [{ resource: expected }],
  });
});

test('the id of a patient is a text, and the gender in lower case, however they were sent', () => {
  const resource = { resourceType: 'Patient', id: 7, gender: 'MALE' };
  expect(normalizeAnswer({}, { entry: [{ resource }] })).toEqual({
    entry: [{ resource: { resourceType: 'Patient', id: '7', gender: 'male' } }],
  });
});

test('a name that is sent only in parts gets its text', () => {
  const name = [{ given: ['Omar', 'Ali'], family: 'Haddad' }, { given: ['Omar'] }, { family: 'Haddad' }, {}];
  // The last name has no parts, and for `toEqual` its undefined text equals a missing one.
  const texts = ['Omar Ali Haddad', 'Omar', 'Haddad', undefined];
  expect(normalizeAnswer({}, { resourceType: 'Patient', name })).toEqual({
    resourceType: 'Patient',
    name: name.map((parts, index) => ({ ...parts, text: texts[index] })),
  });
});

test('an answer without changes stays the same object', () => {
  // The former name is already last, so sorting gives the same order and no copy is made.
  const name = [current, { ...former, use: 'old' }];
  const patient = { resourceType: 'Patient', id: '1', gender: 'male', name, telecom: [] };
  const list = { entry: [{ resource: patient }, { resource: record('1') }] };
  expect(normalizeAnswer({}, patient)).toBe(patient);
  expect(normalizeAnswer({}, list)).toBe(list);
});
