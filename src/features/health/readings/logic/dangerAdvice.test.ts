/*
 * Checks which advice dangerAdvice gives for short histories of blood sugar readings at a fixed
 * time. Each row holds the expected advice and readings by kind, value and age in minutes. The
 * kind of the last reading selects the section, and the newest reading of that kind is the one
 * judged.
 */
import { dangerAdvice } from './dangerAdvice';

const NOW = Date.parse('2026-12-24T10:00:00+04:00');
/**
 * Ages count in minutes, so HOUR + 1 lies just past the hour in which a low reading still gives
 * `sweetNow`.
 */
const HOUR = 60;
type Sugar = readonly ['rbs' | 'fbs' | 'ppbs', value: number, minutesAgo: number];

/** A history of readings, with the latest of each kind first. */
const createHistory = (sugars: readonly Sugar[]) => {
  const readingsOf = (kind: string) =>
    sugars
      .filter(([name]) => name === kind)
      .toSorted(([, , first], [, , second]) => first - second)
      .map(([, value, minutes]) => ({ value, timestamp: new Date(NOW - minutes * 60_000).toISOString() }));
  return { glucoseLevel: { rbs: readingsOf('rbs'), fbs: readingsOf('fbs'), ppbs: readingsOf('ppbs') } };
};

test.each<[advice: string, ...sugars: Sugar[]]>([
  ['sweetNow', ['rbs', 45, 0]],
  ['sweetNow', ['fbs', 69, HOUR]],
  ['sweetNow', ['rbs', 48, 1], ['rbs', 420, 2]],
  ['measureNow', ['fbs', 48, 1], ['rbs', 420, 2]],
  ['measureNow', ['rbs', 62, 0], ['fbs', 320, 21 * 24 * HOUR]],
  ['measureNow', ['rbs', 420, 0], ['fbs', 62, 21 * 24 * HOUR]],
  ['measureNow', ['rbs', 45, HOUR + 1]],
  ['measureNow', ['rbs', 420, 1], ['rbs', 48, 2]],
  ['measureNow', ['ppbs', 420, 1], ['fbs', 62, 23 * HOUR]],
  ['measureAgain', ['rbs', 420, 1]],
  ['measureAgain', ['rbs', 420, 1], ['rbs', 48, 25 * HOUR]],
  ['ifAgain', ['rbs', 95, 1], ['rbs', 43, 30]],
  ['ifAgain', ['rbs', 110, 1], ['fbs', 420, 30]],
])('the advice %s appears after these readings: %j %j', (advice, ...sugars) => {
  // The advice appears in the section of the last reading.
  const [kind] = sugars.at(-1)!;
  const all = createHistory(sugars);
  // Index 0 is the newest of its kind: with 420 one minute ago and 48 two minutes ago, the advice
  // belongs to 420.
  expect(dangerAdvice(kind, all, NOW, all.glucoseLevel[kind][0]!)).toBe(`HealthProfile.${advice}`);
});
