/*
 * Turns the untyped body of a health request into changes to a patient's record, either by adding
 * answers and readings or by removing readings. Both directions work on a deep copy and return it,
 * so an entry that is refused halfway leaves the current record as it was, and the caller has to
 * store the result. Small converters check one value each and throw the refusal, so whatever gets
 * past them can go straight into the copy. Removal finds a reading by its position, so the
 * record's lists and the graded lists must have the same order.
 */
import { isDeepStrictEqual } from 'node:util';
import { glucoseKinds, lipidKinds } from '../../src/features/health/logic/bands.ts';
import { toRecordList, refuse } from '../refusals.ts';
import { getBody, type PatientCall } from '../routers.ts';
import type { GradedReadings } from './gradeReadings.ts';
import {
  allergyLists,
  riskLists,
  type BodyReading,
  type HealthRecord,
  type PressureReading,
  type Reading,
  type ValueReading,
} from './records.ts';

const invalidEntry = () => refuse(400, { en: 'This entry can’t be read.', ar: 'تعذّرت قراءة هذه البيانات.' });
/** How far the clock of a phone may be ahead of the gateway's. */
const CLOCK_TOLERANCE_MS = 5 * 60_000;

/** A number between 0 and a limit. Form fields send numbers as texts. */
function toNumber(value: unknown, limit: number) {
  // " 72.5 " becomes 72.5. A blank text stays a text, so the type check below refuses it.
  const number = typeof value === 'string' && value.trim() ? Number(value) : value;
  // The comparison is negated so that NaN, for example from "12a", is refused too. Both ends are
  // excluded: with a limit of 300, 299.9 passes and 300 doesn't.
  if (typeof number !== 'number' || !(number > 0 && number < limit)) throw invalidEntry();
  return number;
}
/**
 * Null and a missing field both mean "not measured". Zero and an empty text are still refused.
 */
const toNumberOrNull = (value: unknown, limit: number) => (value == null ? null : toNumber(value, limit));

function toList(value: unknown): unknown[] {
  if (!Array.isArray(value)) throw invalidEntry();
  return value;
}

function toReading({ now }: PatientCall, { timestamp }: Record<string, unknown>): Reading {
  const time = typeof timestamp === 'string' ? Date.parse(timestamp) : NaN;
  // An unreadable time is NaN, which fails this comparison as well. A reading 4 minutes ahead is
  // accepted, one 6 minutes ahead isn't. Past times have no limit.
  if (!(time <= now + CLOCK_TOLERANCE_MS)) throw invalidEntry();
  // The false status is what later allows the patient to delete this reading, see
  // removeReadingsFrom.
  return { timestamp: timestamp as string, syncStatus: false };
}

const sortByTime = <SomeReading extends Reading>(readings: SomeReading[]) =>
  readings.sort((a, b) => Date.parse(a.timestamp) - Date.parse(b.timestamp));

function toBodyReading(call: PatientCall, sent: Record<string, unknown>): BodyReading {
  const [height, weight] = [toNumberOrNull(sent.height, 300), toNumberOrNull(sent.weight, 700)];
  // One of the two is enough: a weight of 70 without a height is kept with a null height.
  if (height === null && weight === null) throw invalidEntry();
  return { height, weight, ...toReading(call, sent) };
}
/** New blood pressures have to be sent as texts, although the answers contain them as numbers. */
function toPressure(value: unknown) {
  if (typeof value !== 'string') throw invalidEntry();
  return toNumber(value, 1000);
}
const toPressureReading = (call: PatientCall, sent: Record<string, unknown>): PressureReading => ({
  systolic: toPressure(sent.systolic),
  diastolic: toPressure(sent.diastolic),
  ...toReading(call, sent),
});
const toValueReading = (call: PatientCall, sent: Record<string, unknown>): ValueReading => ({
  value: toNumber(sent.value, 10_000),
  ...toReading(call, sent),
});

/** Saves the lists that were sent. "None" empties all lists, and a new list entry removes "none". */
function saveLists(
  record: HealthRecord,
  body: Record<string, unknown>,
  lists: typeof riskLists | typeof allergyLists,
  noneField: 'noRisk' | 'noAllergy',
) {
  // An empty list counts as sent and clears the stored one. Lists that are missing from the body
  // stay untouched.
  const sentLists = lists.filter(name => body[name] !== undefined);
  for (const name of sentLists) {
    const texts = toList(body[name]);
    if (!texts.every((text): text is string => typeof text === 'string' && !!text.trim()))
      throw invalidEntry();
    // Trimming comes before the Set, so "Nuts" and " Nuts" are stored once.
    record[name] = [...new Set(texts.map(text => text.trim()))];
    record[noneField] = false;
  }
  // This runs after the lists are saved, so "none" wins if a request contains both. Any value
  // other than true is ignored.
  if (body[noneField] !== true) return sentLists.length > 0;
  for (const name of lists) record[name] = [];
  record[noneField] = true;
  return true;
}

/** Adds the patient's answers and readings to a copy of the record, or refuses all of them. Returns the changed parts. */
export function addEntries(call: PatientCall, currentRecord: HealthRecord) {
  const { body } = call;
  const record = structuredClone(currentRecord);
  const changed: string[] = [];
  if (body.blood !== undefined) {
    // A null becomes an empty object here, so it gets the normal refusal below instead of a
    // TypeError.
    const { bloodGroup, rhesusFactor } = (body.blood ?? {}) as Record<string, unknown>;
    if (typeof bloodGroup !== 'string' || !bloodGroup) throw invalidEntry();
    record.blood = { bloodGroup, ...(!!rhesusFactor && { rhesusFactor: String(rhesusFactor) }) };
    changed.push('blood');
  }
  // All names are reported even if one list was sent, since the flag and the lists can change each
  // other.
  if (saveLists(record, body, riskLists, 'noRisk')) changed.push(...riskLists, 'noRisk');
  if (saveLists(record, body, allergyLists, 'noAllergy')) changed.push(...allergyLists, 'noAllergy');
  if (body.bodyMeasurement !== undefined) {
    record.bodyMeasurement.push(...toRecordList(body.bodyMeasurement).map(sent => toBodyReading(call, sent)));
    changed.push('bodyMeasurement');
  }
  if (body.bloodPressure !== undefined) {
    record.bloodPressure.push(...toRecordList(body.bloodPressure).map(sent => toPressureReading(call, sent)));
    changed.push('bloodPressure');
  }
  if (body.glucoseLevel !== undefined) {
    for (const [kind, sentReadings] of Object.entries(body.glucoseLevel ?? {})) {
      const list = record.glucoseLevel[kind as keyof HealthRecord['glucoseLevel']];
      if (!list) throw invalidEntry();
      list.push(...toRecordList(sentReadings).map(sent => toValueReading(call, sent)));
    }
    changed.push('glucoseLevel');
  }
  // Set for every accepted request, even if it contained no entries.
  record.isBegun = true;
  return { record, changed };
}

/** Sorts the readings by time, since patients can add readings for past days. */
export function sortReadings(record: HealthRecord) {
  // Lipid readings aren't sorted here, because addEntries never adds any.
  sortByTime(record.bodyMeasurement);
  sortByTime(record.bloodPressure);
  for (const kind of glucoseKinds) sortByTime(record.glucoseLevel[kind]);
  return record;
}

const noSuchReading = () => refuse(404, { en: 'There is no such reading.', ar: 'هذه القراءة غير موجودة.' });
const notDeletable = () =>
  refuse(403, {
    en: 'Readings from the hospital stay in the record.',
    ar: 'لا يمكن حذف القراءات الواردة من المستشفى.',
  });

/** Deletes readings that the patient has added. The request contains them exactly as the app received them. */
function removeReadingsFrom(list: Reading[], sentToApp: readonly Reading[], sent: unknown) {
  // A copy, because the loop shortens it together with the list and the caller's graded readings
  // must stay whole.
  const remaining = [...sentToApp];
  for (const reading of toRecordList(sent)) {
    // The app got the graded form of a reading, so the comparison uses that form, with all its
    // fields. The index then leads to the stored reading in the list.
    const index = remaining.findIndex(candidate => isDeepStrictEqual(candidate, reading));
    if (index < 0) throw noSuchReading();
    if (list[index]!.syncStatus) throw notDeletable();
    // Both lists lose the same position, which keeps the indexes aligned. After position 1 of
    // three is removed, the last reading is at 1 in both. A reading that is sent twice but exists
    // once is refused the second time.
    list.splice(index, 1);
    remaining.splice(index, 1);
  }
}

interface RemovalRequest {
  bloodPressure?: unknown;
  bodyMeasurement?: unknown;
  glucoseLevel?: Record<string, unknown>;
  lipidProfile?: Record<string, unknown>;
}

/**
 * The graded readings must come from this same record, in the same order. One refused reading
 * cancels the whole request, since the copy is then never returned.
 */
export function removeReadings(
  call: PatientCall,
  currentRecord: HealthRecord,
  gradedReadings: GradedReadings,
) {
  const body = getBody<RemovalRequest>(call);
  const record = structuredClone(currentRecord);
  for (const name of ['bloodPressure', 'bodyMeasurement'] as const)
    if (body[name]) removeReadingsFrom(record[name], gradedReadings[name], body[name]);
  for (const kind of glucoseKinds) {
    const sent = body.glucoseLevel?.[kind];
    if (sent) removeReadingsFrom(record.glucoseLevel[kind], gradedReadings.glucoseLevel[kind], sent);
  }
  for (const kind of lipidKinds) {
    const sent = body.lipidProfile?.[kind];
    if (sent) removeReadingsFrom(record.lipidProfile[kind], gradedReadings.lipidProfile[kind], sent);
  }
  return record;
}
