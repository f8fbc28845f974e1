import { activityCard } from './activityCard';
import { labCards } from './labCards';

const visit = (ready: number, total: number, isLabReportsViewed?: boolean) => ({
  labResults: {
    userRecordId: `${ready}/${total}`,
    summary: { availableLabRecordsCount: ready, totalLabRecordsCount: total, isLabReportsViewed },
  },
});

test.each([
  ['unviewed ones', [visit(2, 5), visit(0, 0)], ['In Progress', 'Ready']],
  [
    'each viewed one is left out by itself',
    [visit(1, 1, true), visit(2, 5), visit(1, 1, true)],
    ['In Progress'],
  ],
  ['none', undefined, []],
])('results: %s', (_, appointments, states) => {
  const cards = labCards({ body: [{ patientId: '1', appointments }] });
  expect(cards.map(({ status }) => status)).toEqual(states);
});

test.each([
  ['a visit without a date', { type: 'Appointment' }, { when: '', detail: '' }],
  ['an order without details', { type: 'Shipment' }, { when: '', detail: '', hasItems: false }],
])('%s', (_, item, card) => {
  expect(activityCard({ id: '1', ...item })).toMatchObject(card);
});

test('a kind that isn’t known has no card', () =>
  expect(activityCard({ id: '1', type: 'Parking' })).toBeUndefined());
