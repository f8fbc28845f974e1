/*
 * Checks which card an activity's type selects, including the appointment card for a missing type.
 */
import { getCarouselCardType } from './activityTypes';

test.each([
  ['Shipment', 'shipment'],
  ['Lab Reports', 'lab report'],
  ['Appointment', 'appointment'],
  [undefined, 'appointment'],
])('an activity of type %s is a card for a %s', (type, card) =>
  expect(getCarouselCardType({ type })).toBe(card),
);
