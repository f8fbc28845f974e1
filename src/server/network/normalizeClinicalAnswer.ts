import { isRecord } from '@/base/helpers/json';
import { serverNow } from './clock';

/** A record, an entry of a list, or one of a patient's names, numbers and addresses. */
interface Row {
  [name: string]: unknown;
  resourceType?: string;
  resource?: Row;
  use?: string;
  period?: { end?: string };
  text?: string;
  given?: readonly string[];
  family?: string;
}

/** Returns the record with the changed list, or the same record if the rows and their order are unchanged. */
function changeList(record: Row, name: string, change: (rows: readonly Row[]) => readonly Row[]) {
  const oldRows = record[name];
  if (!Array.isArray(oldRows)) return record;
  const newRows = change(oldRows);
  const isSame = newRows.length === oldRows.length && newRows.every((row, index) => row === oldRows[index]);
  return isSame ? record : { ...record, [name]: newRows };
}

/** An end such as "2026-03" includes the whole month. */
const isOver = (end: string) => new Date(serverNow()).toISOString().slice(0, end.length) > end;
/** Whether a name, number or address of a patient is no longer in use. */
export const isFormer = ({ use, period }: Pick<Row, 'use' | 'period'>) =>
  use === 'old' || use === 'maiden' || (!!period?.end && isOver(period.end));
const moveFormerToEnd = (rows: readonly Row[]) =>
  [...rows].sort((first, second) => Number(isFormer(first)) - Number(isFormer(second)));

const changeField = (record: Row, name: string, value: unknown) =>
  record[name] === value ? record : { ...record, [name]: value };

/** Some hospitals send names only in parts, but the screens show the whole name. */
const addFullName = (name: Row) =>
  changeField(name, 'text', name.text || [...(name.given ?? []), name.family].join(' ').trim() || undefined);

/**
 * Patients have ids that are texts, and a gender in lower case. The screens read the first name, number and address, but
 * hospitals may list a patient's former ones first.
 */
function normalizeRecord(record: Row) {
  if (record.resourceType !== 'Patient') return record;
  const { id, gender } = record;
  const withTextId = changeField(record, 'id', typeof id === 'number' ? String(id) : id);
  const withGender = changeField(
    withTextId,
    'gender',
    typeof gender === 'string' ? gender.toLowerCase() : gender,
  );
  const patient = changeList(withGender, 'name', names => names.map(addFullName));
  return ['name', 'telecom', 'address'].reduce(
    (row, name) => changeList(row, name, moveFormerToEnd),
    patient,
  );
}

function normalizeEntry(entry: Row) {
  const resource = entry.resource && normalizeRecord(entry.resource);
  return resource === entry.resource ? entry : { ...entry, resource };
}

/** Removes the remarks that servers may put among the records of a search result. */
const normalizeEntries = (entries: readonly Row[]) =>
  entries.filter(({ resource }) => resource?.resourceType !== 'OperationOutcome').map(normalizeEntry);

/** Prepares an answer with clinical records for the screens. Other answers stay the same. */
export const normalizeClinicalAnswer = <Answer>(answer: Answer) =>
  isRecord(answer) ? (changeList(normalizeRecord(answer), 'entry', normalizeEntries) as Answer) : answer;
