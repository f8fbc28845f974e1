import { HomeImages } from '@/base/pictures/homeImages';
import { timeToMilliseconds } from '@/base/helpers/dayTimes';
import {
  capitalizeWords,
  dayRanges,
  determineDayPhase,
  getRangeDetails,
  returnHeaderImage,
} from './dayPhases';

test('the first of the ranges that hold the time counts, with all its fields and its pictures', () => {
  const evening = { start: '17:00', end: '21:59', phase: 'good evening', icon: 'moon' };
  const late = { start: '20:00', end: '23:00', phase: 'good night' };
  const ranges = dayRanges(JSON.stringify({ time_ranges: [evening, late] }));
  const found = getRangeDetails(timeToMilliseconds('21:00'), ranges);
  expect(found).toMatchObject(evening);
  expect(found!.backgroundImage).not.toBe(
    getRangeDetails(timeToMilliseconds('22:30'), ranges)!.backgroundImage,
  );
  expect(getRangeDetails(timeToMilliseconds('12:00'), ranges)).toBeUndefined();
  expect(capitalizeWords(found!.phase)).toBe('Good Evening');
});

test.each([
  ["it's morning", "It's Morning"],
  ['it’s a well-earned 2nd tea', 'It’s A Well-Earned 2nd Tea'],
])('"%s" greets as "%s"', (text, greeting) => expect(capitalizeWords(text)).toBe(greeting));

test('only the exact pairs name a part of the day', () => {
  expect(determineDayPhase({ start: '22:00', end: '04:59' })).toBe('night');
  expect(determineDayPhase({ start: '22:00', end: '05:00' })).toBe('morning');
  expect(determineDayPhase()).toBe('morning');
});

test.each([undefined, '', '{', 'null', '{}', '{"time_ranges":"all day"}'])('no ranges in %s', value =>
  expect(dayRanges(value)).toEqual([]),
);

test('the header follows the time of day, and stays with the morning when nothing tells it', () => {
  jest.setSystemTime(new Date(2024, 4, 1, 23, 0));
  const value = JSON.stringify({ time_ranges: [{ start: '22:00', end: '04:59', phase: 'night' }] });
  const entry = { name: 'day_time_phases', active: 'true', value };
  expect(returnHeaderImage([entry])).toBe(HomeImages.NIGHT_LOCATION_BG_IMAGE);
  for (const configuration of [undefined, [], [{ ...entry, active: 'false' }], [{ ...entry, value: '{' }]])
    expect(returnHeaderImage(configuration)).toBe(HomeImages.MORNING_LOCATION_BG_IMAGE);
});
