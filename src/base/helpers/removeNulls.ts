import { isEmptyObject, isRecord } from './json';

/** These records wrap the content of an answer. Their readers expect them even if there is no content. */
const wrappers = new Set(['body', 'data', 'response', 'result']);

/** Some services write a missing record with a null in each field. Records that they send empty have a meaning. */
function cleanMember(member: unknown) {
  const clean = removeNulls(member);
  return clean !== member && isRecord(clean) && isEmptyObject(clean) ? null : clean;
}

/** This runs for every answer, also during the start. For speed, lists without a null aren't copied. */
function cleanList(list: readonly unknown[]): readonly unknown[] {
  let copy: unknown[] | undefined;
  for (let index = 0; index < list.length; index++) {
    const entry = list[index];
    const clean = cleanMember(entry);
    if (clean !== entry || entry === null) copy ??= list.slice(0, index);
    if (copy && clean !== null) copy.push(clean);
  }
  // If the whole answer is a list, the list has an additional field: `status`.
  return copy ? Object.assign(copy, 'status' in list && { status: list.status }) : list;
}

function cleanRecord(record: Readonly<Record<string, unknown>>) {
  let copy: Record<string, unknown> | undefined;
  for (const name in record) {
    const member = record[name];
    const clean = wrappers.has(name) ? removeNulls(member) : cleanMember(member);
    if (clean === member && member !== null) continue;
    copy ??= { ...record };
    if (clean === null) delete copy[name];
    else copy[name] = clean;
  }
  return copy ?? record;
}

/**
 * Removes the nulls that some services write for missing values, and the records that contain nothing else, so that
 * default values apply. Data without a null is returned as the same object.
 */
export function removeNulls<Answer>(answer: Answer): Answer {
  if (typeof answer !== 'object' || answer === null) return answer;
  if (Array.isArray(answer)) return cleanList(answer) as Answer;
  const prototype: unknown = Object.getPrototypeOf(answer);
  // Other objects, such as dates, stay unchanged.
  return prototype === Object.prototype || prototype === null
    ? (cleanRecord(answer as never) as Answer)
    : answer;
}
