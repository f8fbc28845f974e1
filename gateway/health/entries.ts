import { isDeepStrictEqual } from 'node:util';
import { glucoseKinds, lipidKinds } from '../../src/features/health/logic/bands.ts';
import { sentIn, type PatientCall } from '../doors.ts';
import { recordsIn, refuse } from '../refusals.ts';
import type { GradedReadings } from './graded.ts';
import {
  allergyLists,
  riskLists,
  type BodyReading,
  type HealthRecord,
  type PressureReading,
  type Reading,
  type ValueReading,
} from './records.ts';

const unreadable = () => refuse(400, { en: 'This entry can’t be read.', ar: 'تعذّرت قراءة هذه البيانات.' });
/** How far ahead of us the clock of a phone may be. */
const SLACK_MS = 5 * 60_000;

/** A number above 0 below this one. Fields send what is typed in them as a text. */
function numberOf(value: unknown, most: number) {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value;
  if (typeof number !== 'number' || !(number > 0 && number < most)) throw unreadable();
  return number;
}
const numberOrNone = (value: unknown, most: number) => (value == null ? null : numberOf(value, most));

function listOf(value: unknown): unknown[] {
  if (!Array.isArray(value)) throw unreadable();
  return value;
}

function takenAt({ now }: PatientCall, { timestamp }: Record<string, unknown>): Reading {
  const time = typeof timestamp === 'string' ? Date.parse(timestamp) : NaN;
  if (!(time <= now + SLACK_MS)) throw unreadable();
  return { timestamp: timestamp as string, syncStatus: false };
}

const byTime = <One extends Reading>(readings: One[]) =>
  readings.sort((a, b) => Date.parse(a.timestamp) - Date.parse(b.timestamp));

function bodyReading(call: PatientCall, given: Record<string, unknown>): BodyReading {
  const [height, weight] = [numberOrNone(given.height, 300), numberOrNone(given.weight, 700)];
  if (height === null && weight === null) throw unreadable();
  return { height, weight, ...takenAt(call, given) };
}
/** New pressures are taken as texts alone, though they are given back as numbers. */
function pressureOf(value: unknown) {
  if (typeof value !== 'string') throw unreadable();
  return numberOf(value, 1000);
}
const pressureReading = (call: PatientCall, given: Record<string, unknown>): PressureReading => ({
  systolic: pressureOf(given.systolic),
  diastolic: pressureOf(given.diastolic),
  ...takenAt(call, given),
});
const valueReading = (call: PatientCall, given: Record<string, unknown>): ValueReading => ({
  value: numberOf(given.value, 10_000),
  ...takenAt(call, given),
});

/** "None" empties the lists, and a list takes "none" back. Lists that weren't sent stay as they are. */
function answer(
  record: HealthRecord,
  body: Record<string, unknown>,
  lists: typeof riskLists | typeof allergyLists,
  none: 'noRisk' | 'noAllergy',
) {
  const sent = lists.filter(name => body[name] !== undefined);
  for (const name of sent) {
    const texts = listOf(body[name]);
    if (!texts.every((text): text is string => typeof text === 'string' && !!text.trim())) throw unreadable();
    record[name] = [...new Set(texts.map(text => text.trim()))];
    record[none] = false;
  }
  if (body[none] !== true) return sent.length > 0;
  for (const name of lists) record[name] = [];
  record[none] = true;
  return true;
}

/** Writes down what somebody has told or measured, all of it or nothing. Gives the parts that have changed. */
export function enter(call: PatientCall, known: HealthRecord) {
  const { body } = call;
  const record = structuredClone(known);
  const changed: string[] = [];
  if (body.blood !== undefined) {
    const { bloodGroup, rhesusFactor } = (body.blood ?? {}) as Record<string, unknown>;
    if (typeof bloodGroup !== 'string' || !bloodGroup) throw unreadable();
    record.blood = { bloodGroup, ...(!!rhesusFactor && { rhesusFactor: String(rhesusFactor) }) };
    changed.push('blood');
  }
  if (answer(record, body, riskLists, 'noRisk')) changed.push(...riskLists, 'noRisk');
  if (answer(record, body, allergyLists, 'noAllergy')) changed.push(...allergyLists, 'noAllergy');
  if (body.bodyMeasurement !== undefined) {
    record.bodyMeasurement.push(...recordsIn(body.bodyMeasurement).map(given => bodyReading(call, given)));
    changed.push('bodyMeasurement');
  }
  if (body.bloodPressure !== undefined) {
    record.bloodPressure.push(...recordsIn(body.bloodPressure).map(given => pressureReading(call, given)));
    changed.push('bloodPressure');
  }
  if (body.glucoseLevel !== undefined) {
    for (const [kind, given] of Object.entries(body.glucoseLevel ?? {})) {
      const list = record.glucoseLevel[kind as keyof HealthRecord['glucoseLevel']];
      if (!list) throw unreadable();
      list.push(...recordsIn(given).map(one => valueReading(call, one)));
    }
    changed.push('glucoseLevel');
  }
  record.isBegun = true;
  return { record, changed };
}

/** Sorts the readings by time, since somebody can enter one for a past day. */
export function inOrder(record: HealthRecord) {
  byTime(record.bodyMeasurement);
  byTime(record.bloodPressure);
  for (const kind of glucoseKinds) byTime(record.glucoseLevel[kind]);
  return record;
}

const taken = () => refuse(404, { en: 'There is no such reading.', ar: 'هذه القراءة غير موجودة.' });
const ofHospital = () =>
  refuse(403, {
    en: 'Readings from the hospital stay in the record.',
    ar: 'لا يمكن حذف القراءات الواردة من المستشفى.',
  });

/** Deletes readings that their patient has entered. They are sent whole, as they were given. */
function removeFrom(list: Reading[], asGiven: readonly Reading[], sent: unknown) {
  const left = [...asGiven];
  for (const reading of recordsIn(sent)) {
    const at = left.findIndex(one => isDeepStrictEqual(one, reading));
    if (at < 0) throw taken();
    if (list[at]!.syncStatus) throw ofHospital();
    list.splice(at, 1);
    left.splice(at, 1);
  }
}

interface Removed {
  bloodPressure?: unknown;
  bodyMeasurement?: unknown;
  glucoseLevel?: Record<string, unknown>;
  lipidProfile?: Record<string, unknown>;
}

export function remove(call: PatientCall, known: HealthRecord, given: GradedReadings) {
  const body = sentIn<Removed>(call);
  const record = structuredClone(known);
  for (const name of ['bloodPressure', 'bodyMeasurement'] as const)
    if (body[name]) removeFrom(record[name], given[name], body[name]);
  for (const kind of glucoseKinds) {
    const sent = body.glucoseLevel?.[kind];
    if (sent) removeFrom(record.glucoseLevel[kind], given.glucoseLevel[kind], sent);
  }
  for (const kind of lipidKinds) {
    const sent = body.lipidProfile?.[kind];
    if (sent) removeFrom(record.lipidProfile[kind], given.lipidProfile[kind], sent);
  }
  return record;
}
