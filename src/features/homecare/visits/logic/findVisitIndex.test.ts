/*
 * Checks which visit a booking opens at: by id first, then by the name of the service, then the
 * next one.
 */
import { findVisitIndex } from './findVisitIndex';

const visit = (consignmentId: string, day: string, status = 'BOOKED', serviceName = 'Physiotherapy') => ({
  consignmentId,
  status,
  serviceDateTime: `2026-01-${day}`,
  bookedservices: [{ typeId: '1', serviceName }],
});
/**
 * The mixed spelling of the status checks that upper and lower case make no difference.
 */
const [over, cancelled] = [visit('7', '12', 'COMPLETED', 'Dialysis'), visit('8', '20', 'Cancelled')];
// The service hasn't marked this visit as over, though its day has passed.
const unmarked = visit('9', '13');
const [next, last, blood] = [visit('10', '24'), visit('11', '28'), visit('12', '30', 'BOOKED', 'Blood test')];

// Today is 15 January.
test.each([
  ['the visit with its id, though others are for the same service', last, '11'],
  ['a visit that is over, if the user has pressed this one, and though its id is a number here', over, 7],
  ['the next visit, if no id fits', next, 'HC700005'],
  ['the next visit, if no id is known', next, undefined],
  ['the next visit for its service, if no id fits', blood, 'HC700005', 'Blood test'],
  ['a visit that is over, if its service is named and has no other visit', over, undefined, 'Dialysis'],
])('the screen of a booking opens at %s', (_, expected, consignmentId, serviceName = 'Physiotherapy') => {
  // The list is out of order, with the last visit before the next one, so taking the first match
  // in it would fail.
  const visits = [last, over, cancelled, unmarked, blood, next];
  expect(visits[findVisitIndex(visits, { consignmentId, serviceName })]).toBe(expected);
});

// With no id and no name, only a coming visit could be chosen.
test('the screen of a booking opens at no visit if all are over', () =>
  expect(findVisitIndex([over, cancelled, unmarked], {})).toBe(-1));
