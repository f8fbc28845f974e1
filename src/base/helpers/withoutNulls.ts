/** Every answer comes through here, and the start waits for some: so what holds no null is neither copied nor listed. */
function cleanList(list: readonly unknown[]): readonly unknown[] {
  let copy: unknown[] | undefined;
  for (let at = 0; at < list.length; at++) {
    const entry = list[at];
    const clean = withoutNulls(entry);
    if (clean !== entry || entry === null) copy ??= list.slice(0, at);
    if (copy && entry !== null) copy.push(clean);
  }
  // A list that is a whole answer has a status beside its entries.
  return copy ? Object.assign(copy, 'status' in list && { status: list.status }) : list;
}

function cleanRecord(record: Readonly<Record<string, unknown>>) {
  let copy: Record<string, unknown> | undefined;
  for (const name in record) {
    const member = record[name];
    const clean = withoutNulls(member);
    if (clean === member && member !== null) continue;
    copy ??= { ...record };
    if (member === null) delete copy[name];
    else copy[name] = clean;
  }
  return copy ?? record;
}

/**
 * Some services write null for what there isn't. Here it is missing, so that whoever reads it can give another value.
 * What holds no null is the same record as before.
 */
export function withoutNulls<Answer>(answer: Answer): Answer {
  if (typeof answer !== 'object' || answer === null) return answer;
  if (Array.isArray(answer)) return cleanList(answer) as Answer;
  const kind: unknown = Object.getPrototypeOf(answer);
  // Dates and their like stay as they are.
  return kind === Object.prototype || kind === null ? (cleanRecord(answer as never) as Answer) : answer;
}
