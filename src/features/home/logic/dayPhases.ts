import { HomeImages } from '@/base/pictures/homeImages';
import { getDataFromConfig, type AppConfigEntry } from '@/base/helpers/appConfig';
import { getCurrentTime, isWithinRange, timeToMilliseconds } from '@/base/helpers/dayTimes';
import { parseJSON } from '@/base/helpers/json';

/** A part of the day from the remote configuration; its further fields stay with it. */
export interface DayRange {
  /** "HH:mm", both ends included. A range may run across midnight. */
  start: string;
  end: string;
  /** The greeting. */
  phase: string;
  [field: string]: unknown;
}

export type DayPhase = 'morning' | 'afternoon' | 'evening' | 'night';

/** The entry of the remote configuration that holds the ranges. */
export const config_dayTimePhases = 'day_time_phases';

export const greetingHeaderHeight = 161;

/** @public The greeting that stands on a dark picture. */
export const phase_night = 'Night';

/** The ranges of a configuration value; none when it is missing or damaged. */
export function dayRanges(value: unknown): DayRange[] {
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

/** Behind the greeting, and behind the location. */
const pictures = {
  morning: [HomeImages.MORNING_BG_IMAGE, HomeImages.MORNING_LOCATION_BG_IMAGE],
  afternoon: [HomeImages.AFTERNOON_BG_IMAGE, HomeImages.AFTERNOON_LOCATION_BG_IMAGE],
  evening: [HomeImages.EVENING_BG_IMAGE, HomeImages.EVENING_LOCATION_BG_IMAGE],
  night: [HomeImages.NIGHT_BG_IMAGE, HomeImages.NIGHT_LOCATION_BG_IMAGE],
} as const;

export const getGreetingHeaderBgImage = (phase: DayPhase) => pictures[phase][0];
export const getLocationBgImage = (phase: DayPhase) => pictures[phase][1];

/** The first range that the time lies in, with its pictures. */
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
  const range = getRangeDetails(getCurrentTime(), dayRanges(entry && entry.value));
  return getLocationBgImage(determineDayPhase(range));
}

/** An apostrophe begins no word. */
export const capitalizeWords = (text: string) =>
  text.replace(/(^|[^\w'’])(\w)/g, (_, before: string, start: string) => before + start.toUpperCase());
