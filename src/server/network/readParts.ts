import { isTransientError } from './send';
import { isSilentError, errorMessageToast, errorToast } from './toasts';

/** What several services, or one about several people, have answered: a list for each, under a name of its own. */
export type Parts<Row> = Record<string, readonly Row[]>;

const isRejected = (end: PromiseSettledResult<unknown>): end is PromiseRejectedResult =>
  end.status === 'rejected';

/**
 * Reads lists that are shown together, each for itself, so that a failure hides nothing else. Without an answer a part
 * keeps its own `last` one, and a refusal empties it. A message says what is missing. Only when nothing is there at all,
 * while something can't be known, does the whole fail.
 */
export async function readParts<Row>(
  parts: Record<string, Promise<readonly Row[]>>,
  last: Parts<Row> = {},
  /** The message for these parts. */
  sayMissing: (names: readonly string[]) => string,
): Promise<Parts<Row>> {
  const names = Object.keys(parts);
  const ends = await Promise.allSettled(Object.values(parts));
  const failures = ends.filter(isRejected).map(({ reason }) => reason as object);
  const found = names.flatMap((name, at): [string, readonly Row[]][] => {
    const end = ends[at]!;
    const rows = isRejected(end) ? isTransientError(end.reason as object) && last[name] : end.value;
    return rows ? [[name, rows]] : [];
  });
  if (failures.length) {
    // A refusal says more than no answer does, and takes away what was there.
    const error = failures.find(failure => !isTransientError(failure)) ?? failures[0];
    if (found.length < names.length && !found.some(([, rows]) => rows.length)) throw error;
    if (failures.length === names.length) errorToast(error);
    else if (!isSilentError(error))
      errorMessageToast(sayMissing(names.filter((_, at) => isRejected(ends[at]!))));
  }
  return Object.fromEntries(found);
}

/** All rows of all parts, in their order. */
export const allParts = <Row>(parts: Parts<Row>): Row[] => Object.values(parts).flat();
