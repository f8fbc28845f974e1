import { formatMinutesAndSeconds } from '@/base/helpers/countdown';

/** How long before a visit by video its patient is called back. */
export const CALLED_MS = 5 * 60_000;

/** "1h 20m 30s", "20 30" or "45": hours, minutes and seconds as far as they are there. Anything else is no time at all. */
export function msUntil(timer: unknown) {
  const numbers = String(timer ?? '')
    .split(/\s+/)
    .map(piece => Number.parseInt(piece, 10))
    .filter(number => !Number.isNaN(number));
  if (numbers.length > 3) return 0;
  return numbers.reduce((seconds, number) => seconds * 60 + number, 0) * 1000;
}

/** Seconds as a clock counts them down, up to the next whole one. */
export function formatTimer(left: number) {
  const seconds = Math.ceil(Math.max(0, left));
  const hours = Math.floor(seconds / 3600);
  const rest = formatMinutesAndSeconds(seconds % 3600);
  return hours ? `${String(hours).padStart(2, '0')}:${rest}` : rest;
}

/** @public A time in minutes, and parts of one. */
export const calculateTotalMinutes = (hours: number, minutes: number, seconds: number) =>
  hours * 60 + minutes + seconds / 60;
