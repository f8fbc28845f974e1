import { timeToMilliseconds } from '@/base/helpers/dayTimes';
import { HomeImages } from '@/base/pictures/homeImages';
import {
  capitalizeWords,
  parseDayRanges,
  determineDayPhase,
  getRangeDetails,
  returnHeaderImage,
} from './dayPhases';

test('the first range that contains the time is used, with all its fields and its pictures', () => {
  const evening = { start: '17:00', end: '21:59', phase: 'good evening', icon: 'moon' };
  const night = { start: '20:00', end: '23:00', phase: 'good night' };
  const ranges = parseDayRanges(JSON.stringify({ time_ranges: [evening, night] }));
  const range = getRangeDetails(timeToMilliseconds('21:00'), ranges);
  expect(range).toMatchObject(evening);
  expect(range!.backgroundImage).not.toBe(
    getRangeDetails(timeToMilliseconds('22:30'), ranges)!.backgroundImage,
  );
  expect(getRangeDetails(timeToMilliseconds('12:00'), ranges)).toBeUndefined();
  expect(capitalizeWords(range!.phase)).toBe('Good Evening');
});

test.each([
  ["it's morning", "It's Morning"],
  ['it’s a well-earned 2nd tea', 'It’s A Well-Earned 2nd Tea'],
])('the greeting "%s" is capitalized as "%s"', (text, greeting) =>
  expect(capitalizeWords(text)).toBe(greeting),
);

test('a part of the day is recognised by its exact start and end, and is the morning otherwise', () => {
  expect(determineDayPhase({ start: '22:00', end: '04:59' })).toBe('night');
  expect(determineDayPhase({ start: '22:00', end: '05:00' })).toBe('morning');
  expect(determineDayPhase()).toBe('morning');
});

test.each([undefined, '', '{', 'null', '{}', '{"time_ranges":"all day"}'])(
  'the configuration value %s has no ranges',
  value => expect(parseDayRanges(value)).toEqual([]),
);

test('the header’s picture follows the time of day, and shows the morning if no valid configuration exists', () => {
  jest.setSystemTime(new Date(2024, 4, 1, 23, 0));
  const value = JSON.stringify({ time_ranges: [{ start: '22:00', end: '04:59', phase: 'night' }] });
  const entry = { name: 'day_time_phases', active: 'true', value };
  expect(returnHeaderImage([entry])).toBe(HomeImages.NIGHT_LOCATION_BG_IMAGE);
  for (const configuration of [undefined, [], [{ ...entry, active: 'false' }], [{ ...entry, value: '{' }]])
    expect(returnHeaderImage(configuration)).toBe(HomeImages.MORNING_LOCATION_BG_IMAGE);
});
