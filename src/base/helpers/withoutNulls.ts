import { isTree } from './json';

/**
 * Some services write null for what there isn't. Here it is missing, so that whoever reads it can give another value.
 * What holds no null is the same record as before, and isn't copied.
 */
export function withoutNulls<Answer>(answer: Answer): Answer {
  if (!isTree(answer)) return answer;
  if (Array.isArray(answer)) {
    const entries = answer.filter(entry => entry !== null).map(withoutNulls);
    const isSame = entries.length === answer.length && entries.every((entry, at) => entry === answer[at]);
    // A list that is a whole answer has a status beside its entries.
    if (isSame) return answer;
    return Object.assign(entries, 'status' in answer && { status: answer.status }) as Answer;
  }
  let copy: Record<string, unknown> | undefined;
  for (const [name, member] of Object.entries(answer)) {
    const clean = member === null ? undefined : withoutNulls(member);
    if (clean === member) continue;
    copy ??= { ...answer };
    if (clean === undefined) delete copy[name];
    else copy[name] = clean;
  }
  return (copy as Answer | undefined) ?? answer;
}
