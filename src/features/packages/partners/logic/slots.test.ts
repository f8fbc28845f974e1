/*
 * Checks how slot times are parsed, measured and grouped by day.
 */
import { getHourDifference, groupByDate, parseTimeToMinutes } from './slots';

// Twelve o'clock is the edge case: 12:30 PM stays 12 * 60 + 30 = 750, while 01:15 PM gains twelve
// hours, 13 * 60 + 15 = 795. A time without AM or PM is taken as it stands.
it.each([
  ['12:00 AM', 0],
  ['09:30 AM', 570],
  ['12:30 PM', 750],
  ['01:15 PM', 795],
  ['13:15', 795],
])('%s is %d minutes after midnight', (time, minutes) => expect(parseTimeToMinutes(time)).toBe(minutes));

// The last case gives 480 - 840 = -360 minutes, so -6: an earlier end isn't taken as the next day.
it.each([
  ['08:00 AM', '02:00 PM', 6],
  ['08:00 AM', '09:30 AM', 1.5],
  ['02:00 PM', '08:00 AM', -6],
])('from %s to %s there are %d hours', (start, end, hours) =>
  expect(getHourDifference(start, end)).toBe(hours),
);

it('the days keep their order, and a slot of six hours is marked as a part of the day', () => {
  const slot = (id: string, date: string, start_time: string, end_time: string) => ({
    id,
    date,
    start_time,
    end_time,
  });
  // Slot 1 puts 6 March first although 5 March is earlier. Slot 3 lasts -6 hours, so it must stay
  // unmarked, unlike slot 2 with 6.
  const days = groupByDate([
    slot('1', '2026-03-06', '08:00 AM', '10:00 AM'),
    slot('2', '2026-03-05', '08:00 AM', '02:00 PM'),
    slot('3', '2026-03-06', '02:00 PM', '08:00 AM'),
  ]);
  const time = (id: string, text: string, formattedDate: string, extraSlots = false) => ({
    id,
    time: text,
    formattedDate,
    extraSlots,
  });
  expect(
    [...days].map(([day, { dates, timeSlots }]) => [day, dates.map(({ date }) => date), timeSlots]),
  ).toEqual([
    [
      '06-03-26',
      ['06-03-26', '06-03-26'],
      [time('1', '08:00 AM – 10:00 AM', '2026-03-06'), time('3', '02:00 PM – 08:00 AM', '2026-03-06')],
    ],
    ['05-03-26', ['05-03-26'], [time('2', '08:00 AM – 02:00 PM', '2026-03-05', true)]],
  ]);
});
