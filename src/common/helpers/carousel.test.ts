/*
 * Checks which card an activity gets and which header picture belongs to the time of day, with the
 * clock held still.
 */
import { HomeImages } from '@/common/pictures/homeImages';
import { getCarouselCardType, returnHeaderImage } from './carousel';

test.each([
  ['Shipment', 'shipment'],
  ['Lab Reports', 'lab report'],
  ['Appointment', 'appointment'],
  [undefined, 'appointment'],
])('an activity of type %s is a card for a %s', (type, card) =>
  expect(getCarouselCardType({ type })).toBe(card),
);

test('the header follows the time of day, and stays with the morning when nothing tells it', () => {
  // Months count from zero, so this is 23:00 on the first of May, inside a range that runs past
  // midnight.
  jest.useFakeTimers().setSystemTime(new Date(2024, 4, 1, 23, 0));
  const value = JSON.stringify({ time_ranges: [{ start: '22:00', end: '04:59', phase: 'night' }] });
  const entry = { name: 'day_time_phases', active: 'true', value };
  expect(returnHeaderImage([entry])).toBe(HomeImages.NIGHT_LOCATION_BG_IMAGE);
  // Missing, empty, inactive and damaged configurations all end at the morning picture.
  for (const configuration of [undefined, [], [{ ...entry, active: 'false' }], [{ ...entry, value: '{' }]])
    expect(returnHeaderImage(configuration)).toBe(HomeImages.MORNING_LOCATION_BG_IMAGE);
});
