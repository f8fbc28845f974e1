import {
  ADULT_AGE,
  bmiBands,
  heightAndWeightForBmi,
  bodyMassIndex,
  findBand,
  glucoseBands,
  glucoseKinds,
  lipidBands,
  lipidKinds,
  pressureBand,
} from '../../src/features/health/logic/bands.ts';
import type { Call } from '../routers.ts';
import { getAge } from './age.ts';
import type { BodyReading, HealthRecord, Reading } from './records.ts';

/** Adds the body mass index, from the height and the weight that were known at the time. */
function withBodyMassIndex(readings: readonly BodyReading[], adultsBirthDate?: string) {
  return readings.map((reading, index) => {
    const { height, weight } = heightAndWeightForBmi(readings.slice(0, index + 1), adultsBirthDate);
    const bmi = height && weight ? bodyMassIndex(height, weight) : null;
    return { ...reading, bmi, status: bmi === null ? null : findBand(bmi, bmiBands).status };
  });
}

/** All readings with their status, the newest last. For older patients, a higher fasting glucose is still normal. */
export function gradeReadings(call: Call, patientId: string, record: HealthRecord) {
  const age = getAge(call, patientId);
  const birthDate = age < ADULT_AGE ? undefined : call.state.patients[patientId]?.birthDate;
  const gradeValues = <Kind extends string, Value extends { value: number }>(
    kinds: readonly Kind[],
    lists: Record<Kind, Value[]>,
    bandsOf: (kind: Kind) => Parameters<typeof findBand>[1],
  ) =>
    Object.fromEntries(
      kinds.map(kind => [
        kind,
        lists[kind].map(reading => ({
          ...reading,
          status: (findBand(reading.value, bandsOf(kind)) as { status: string }).status,
        })),
      ]),
    ) as Record<Kind, (Value & { status: string })[]>;
  return {
    bodyMeasurement: withBodyMassIndex(record.bodyMeasurement, birthDate),
    bloodPressure: record.bloodPressure.map(reading => ({
      ...reading,
      status: pressureBand(reading.systolic, reading.diastolic).status,
    })),
    glucoseLevel: gradeValues(glucoseKinds, record.glucoseLevel, kind => glucoseBands(kind, age)),
    lipidProfile: gradeValues(lipidKinds, record.lipidProfile, lipidBands),
  };
}
export type GradedReadings = ReturnType<typeof gradeReadings>;

/** The latest reading of each kind, and the latest of all under the key `name`. */
export function latestByKind<SomeReading extends Reading>(
  lists: Record<string, SomeReading[]>,
  name: string,
) {
  const latest = Object.entries(lists).flatMap(([kind, list]) =>
    list.length ? [[kind, list.at(-1)!] as const] : [],
  );
  const newest = latest.toSorted(([, a], [, b]) => Date.parse(a.timestamp) - Date.parse(b.timestamp)).at(-1);
  return { ...Object.fromEntries(latest), [name]: newest ? { [newest[0]]: newest[1] } : {} };
}

/** The patient's present height and weight, which may have been measured on different days. */
export function getCurrentBody(readings: GradedReadings['bodyMeasurement']) {
  const height = readings.findLast(reading => reading.height)?.height ?? null;
  const weight = readings.findLast(reading => reading.weight)?.weight ?? null;
  const last = readings.at(-1);
  if (!last) return null;
  return { height, weight, bmi: last.bmi, timestamp: last.timestamp, syncStatus: last.syncStatus };
}
