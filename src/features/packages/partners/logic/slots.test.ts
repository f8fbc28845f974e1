import { groupByDate, parseTimeToMinutes } from './slots';

it.each([
  ['12:00 AM', 0],
  ['09:30 AM', 570],
  ['12:30 PM', 750],
  ['01:15 PM', 795],
  ['13:15', 795],
])('%s is %d minutes after midnight', (time, minutes) => expect(parseTimeToMinutes(time)).toBe(minutes));

it('the days keep their order, and a visit of six hours is only promised for that time', () => {
  const slot = (id: string, date: string, start_time: string, end_time: string) => ({
    id,
    date,
    start_time,
    end_time,
  });
  const days = groupByDate([
    slot('1', '2026-03-06', '08:00 AM', '10:00 AM'),
    slot('2', '2026-03-05', '08:00 AM', '02:00 PM'),
    slot('3', '2026-03-06', '02:00 PM', '08:00 AM'),
  ]);
  expect(days.map(({ date, times }) => [date, times.map(({ id, detail }) => [id, !!detail])])).toEqual([
    [
      '2026-03-06',
      [
        ['1', false],
        ['3', false],
      ],
    ],
    ['2026-03-05', [['2', true]]],
  ]);
});
