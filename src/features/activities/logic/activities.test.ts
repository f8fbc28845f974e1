import { replaceStore } from '../../../../testing/replaceStore';
import { createActivityCard } from './createActivityCard';
import { createLabActivities } from './createLabActivities';

const createLabVisit = (ready: number, total: number, isLabReportsViewed?: boolean) => ({
  labResults: {
    userRecordId: `${ready}/${total}`,
    summary: { availableLabRecordsCount: ready, totalLabRecordsCount: total, isLabReportsViewed },
  },
});

test.each([
  [
    'results that the user hasn’t opened',
    [createLabVisit(2, 5), createLabVisit(0, 0)],
    ['In Progress', 'Ready'],
  ],
  [
    'opened results are left out',
    [createLabVisit(1, 1, true), createLabVisit(2, 5), createLabVisit(1, 1, true)],
    ['In Progress'],
  ],
  ['none', undefined, []],
])('the cards of lab results: %s', (_, appointments, states) => {
  const cards = createLabActivities({ body: [{ patientId: '1', appointments }] });
  expect(cards.map(({ status }) => status)).toEqual(states);
});

test.each([
  ['a visit without a date', { type: 'Appointment' }, { when: '', detail: '' }],
  [
    'a visit after midnight',
    { type: 'Appointment', date: '2026-01-15T20:20:00Z' },
    { when: 'Fri 16 Jan, 12:20 AM, UAE time\nNight from Thursday to Friday' },
  ],
  ['an order without details', { type: 'Shipment' }, { when: '', detail: '', hasItems: false }],
  [
    'a prescription order whose products are records',
    {
      type: 'Prescription',
      formattedTime: '8:10 PM',
      listOfProducts: [{ name: 'Syrup' }, { name: 'Drops' }],
    },
    { when: 'Ordered 8:10 PM', detail: 'Syrup, Drops', hasItems: true },
  ],
])('the card of %s', (_, item, card) => {
  replaceStore({ userReducer: { storedCountryCode: 'AE' } });
  expect(createActivityCard({ id: '1', ...item })).toMatchObject(card);
});

test('an activity of an unknown type has no card', () =>
  expect(createActivityCard({ id: '1', type: 'Parking' })).toBeUndefined());
