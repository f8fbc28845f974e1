import { formatMinutesAndSeconds } from '@/base/helpers/countdown';

/** How long before a video visit the patient is called back. */
export const CALL_BACK_MS = 5 * 60_000;

/**
 * Converts the time until a visit to milliseconds. The time can be "1h 20m 30s", "20 30" (minutes and seconds) or "45"
 * (seconds). Anything else is 0.
 */
export function msUntil(timer: unknown) {
  const numbers = String(timer ?? '')
    .split(/\s+/)
    .map(piece => Number.parseInt(piece, 10))
    .filter(number => !Number.isNaN(number));
  if (numbers.length > 3) return 0;
  return numbers.reduce((seconds, number) => seconds * 60 + number, 0) * 1000;
}

/** Formats a countdown. Fractions of a second are rounded up. */
export function formatTimer(secondsLeft: number) {
  const seconds = Math.ceil(Math.max(0, secondsLeft));
  const hours = Math.floor(seconds / 3600);
  const rest = formatMinutesAndSeconds(seconds % 3600);
  return hours ? `${String(hours).padStart(2, '0')}:${rest}` : rest;
}

/** @public Converts a time to minutes, with fractions. */
export const calculateTotalMinutes = (hours: number, minutes: number, seconds: number) =>
  hours * 60 + minutes + seconds / 60;
