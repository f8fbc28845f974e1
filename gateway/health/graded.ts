import {
  ADULT,
  bodyBands,
  bodyForIndex,
  bodyMassIndex,
  classify,
  glucoseBands,
  glucoseKinds,
  lipidBands,
  lipidKinds,
  pressureBand,
} from '../../src/features/health/logic/bands.ts';
import type { Call } from '../doors.ts';
import { getAge } from './age.ts';
import type { BodyReading, HealthRecord, Reading } from './records.ts';

/** Adds the body mass index, from the height and the weight that were known by then. */
function withIndex(readings: readonly BodyReading[], adultsBirthDate?: string) {
  return readings.map((reading, index) => {
    const { height, weight } = bodyForIndex(readings.slice(0, index + 1), adultsBirthDate);
    const bmi = height && weight ? bodyMassIndex(height, weight) : null;
    return { ...reading, bmi, status: bmi === null ? null : classify(bmi, bodyBands).status };
  });
}

/** Every reading with its band, the latest last. The older somebody is, the higher a fasting glucose may be. */
export function gradedReadings(call: Call, patientId: string, record: HealthRecord) {
  const age = getAge(call, patientId);
  const birthDate = age < ADULT ? undefined : call.state.patients[patientId]?.birthDate;
  const values = <Kind extends string, One extends { value: number }>(
    kinds: readonly Kind[],
    lists: Record<Kind, One[]>,
    bandsOf: (kind: Kind) => Parameters<typeof classify>[1],
  ) =>
    Object.fromEntries(
      kinds.map(kind => [
        kind,
        lists[kind].map(reading => ({
          ...reading,
          status: (classify(reading.value, bandsOf(kind)) as { status: string }).status,
        })),
      ]),
    ) as Record<Kind, (One & { status: string })[]>;
  return {
    bodyMeasurement: withIndex(record.bodyMeasurement, birthDate),
    bloodPressure: record.bloodPressure.map(reading => ({
      ...reading,
      status: pressureBand(reading.systolic, reading.diastolic).status,
    })),
    glucoseLevel: values(glucoseKinds, record.glucoseLevel, kind => glucoseBands(kind, age)),
    lipidProfile: values(lipidKinds, record.lipidProfile, lipidBands),
  };
}
export type GradedReadings = ReturnType<typeof gradedReadings>;

/** The latest of each kind, and which of them is the latest of all. */
export function latestByKind<One extends Reading>(lists: Record<string, One[]>, name: string) {
  const latest = Object.entries(lists).flatMap(([kind, list]) =>
    list.length ? [[kind, list.at(-1)!] as const] : [],
  );
  const last = latest.toSorted(([, a], [, b]) => Date.parse(a.timestamp) - Date.parse(b.timestamp)).at(-1);
  return { ...Object.fromEntries(latest), [name]: last ? { [last[0]]: last[1] } : {} };
}

/** The height and the weight that somebody has now, which may have been taken on different days. */
export function bodyNow(readings: GradedReadings['bodyMeasurement']) {
  const height = readings.findLast(reading => reading.height)?.height ?? null;
  const weight = readings.findLast(reading => reading.weight)?.weight ?? null;
  const last = readings.at(-1);
  if (!last) return null;
  return { height, weight, bmi: last.bmi, timestamp: last.timestamp, syncStatus: last.syncStatus };
}
