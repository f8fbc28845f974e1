import { isRecord } from '@/base/helpers/json';
import { serverNow } from './clock';

/** A record, an entry of a list, or one of a patient's names, numbers and addresses. */
interface Row {
  [name: string]: unknown;
  resourceType?: string;
  resource?: Row;
  use?: string;
  period?: { end?: string };
}

/** The record with a changed list, or the same record if the list still has the same rows in the same order. */
function withList(record: Row, name: string, change: (rows: readonly Row[]) => readonly Row[]) {
  const before = record[name];
  if (!Array.isArray(before)) return record;
  const now = change(before);
  const isSame = now.length === before.length && now.every((row, index) => row === before[index]);
  return isSame ? record : { ...record, [name]: now };
}

/** An end such as "2026-03" includes the whole month. */
const isOver = (end: string) => new Date(serverNow()).toISOString().slice(0, end.length) > end;
/** Whether a name, number or address of a patient is no longer in use. */
export const isFormer = ({ use, period }: Pick<Row, 'use' | 'period'>) =>
  use === 'old' || use === 'maiden' || (!!period?.end && isOver(period.end));
const formerLast = (rows: readonly Row[]) =>
  [...rows].sort((one, other) => Number(isFormer(one)) - Number(isFormer(other)));

/** Hospitals keep a patient's former names, numbers and addresses too, but the pages read the first ones. */
const normalizeRecord = (record: Row) =>
  record.resourceType === 'Patient'
    ? ['name', 'telecom', 'address'].reduce((patient, name) => withList(patient, name, formerLast), record)
    : record;

function normalizeEntry(entry: Row) {
  const resource = entry.resource && normalizeRecord(entry.resource);
  return resource === entry.resource ? entry : { ...entry, resource };
}

/** Servers may put remarks about a search among the records that it has found. */
const normalizeEntries = (entries: readonly Row[]) =>
  entries.filter(({ resource }) => resource?.resourceType !== 'OperationOutcome').map(normalizeEntry);

/** An answer with clinical records as the pages read them. All others stay the same. */
export const normalizeClinicalAnswer = <Answer>(answer: Answer) =>
  isRecord(answer) ? (withList(normalizeRecord(answer), 'entry', normalizeEntries) as Answer) : answer;
