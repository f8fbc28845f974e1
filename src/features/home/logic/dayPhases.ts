import { getDataFromConfig, type AppConfigEntry } from '@/base/helpers/appConfig';
import { getCurrentTime, isWithinRange, timeToMilliseconds } from '@/base/helpers/dayTimes';
import { parseJSON } from '@/base/helpers/json';
import { HomeImages } from '@/base/pictures/homeImages';

/** A part of the day from the remote configuration, which may add further fields. */
export interface DayRange {
  /** "HH:mm", both ends included. A range may run across midnight. */
  start: string;
  end: string;
  /** The greeting. */
  phase: string;
  [field: string]: unknown;
}

export type DayPhase = 'morning' | 'afternoon' | 'evening' | 'night';

/** The name of the ranges in the remote configuration. */
export const config_dayTimePhases = 'day_time_phases';

export const greetingHeaderHeight = 161;

/** @public The greeting that has a dark picture behind it. */
export const phase_night = 'Night';

/** Reads the ranges from a configuration value. Returns none if the value is missing or not valid. */
export function parseDayRanges(value: unknown): DayRange[] {
  const ranges = parseJSON<{ time_ranges?: DayRange[] }>(value)?.time_ranges;
  return Array.isArray(ranges) ? ranges : [];
}

const phases: Record<string, DayPhase> = {
  '05:00-11:59': 'morning',
  '12:00-16:59': 'afternoon',
  '17:00-21:59': 'evening',
  '22:00-04:59': 'night',
};

export const determineDayPhase = (range?: Pick<DayRange, 'start' | 'end'> | null): DayPhase =>
  phases[`${range?.start}-${range?.end}`] ?? 'morning';

/** The pictures behind the greeting and behind the location. */
const pictures = {
  morning: [HomeImages.MORNING_BG_IMAGE, HomeImages.MORNING_LOCATION_BG_IMAGE],
  afternoon: [HomeImages.AFTERNOON_BG_IMAGE, HomeImages.AFTERNOON_LOCATION_BG_IMAGE],
  evening: [HomeImages.EVENING_BG_IMAGE, HomeImages.EVENING_LOCATION_BG_IMAGE],
  night: [HomeImages.NIGHT_BG_IMAGE, HomeImages.NIGHT_LOCATION_BG_IMAGE],
} as const;

export const getGreetingHeaderBgImage = (phase: DayPhase) => pictures[phase][0];
export const getLocationBgImage = (phase: DayPhase) => pictures[phase][1];

/** Returns the first range that contains the time, with its pictures. */
export function getRangeDetails(time = 0, ranges?: readonly DayRange[] | null) {
  const range = ranges?.find(({ start, end }) =>
    isWithinRange(time, timeToMilliseconds(start), timeToMilliseconds(end)),
  );
  if (!range) return undefined;
  const phase = determineDayPhase(range);
  return {
    ...range,
    backgroundImage: getGreetingHeaderBgImage(phase),
    locationBgImage: getLocationBgImage(phase),
  };
}

/**
 * The picture behind the location at this time of day.
 *
 * @public
 */
export function returnHeaderImage(configuration?: readonly AppConfigEntry[] | null) {
  const entry = getDataFromConfig(configuration, config_dayTimePhases);
  const range = getRangeDetails(getCurrentTime(), parseDayRanges(entry && entry.value));
  return getLocationBgImage(determineDayPhase(range));
}

/** Capitalizes each word. A letter after an apostrophe doesn't begin a word. */
export const capitalizeWords = (text: string) =>
  text.replace(/(^|[^\w'’])(\w)/g, (_, previous: string, start: string) => previous + start.toUpperCase());
