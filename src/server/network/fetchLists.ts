import { isTransientError } from './send';
import { isSilentError, errorMessageToast, errorToast } from './toasts';

/** The lists of several services, or of several patients, each under a name of its own. */
export type ListsByName<Row> = Record<string, readonly Row[]>;

const isRejected = (result: PromiseSettledResult<unknown>): result is PromiseRejectedResult =>
  result.status === 'rejected';

/**
 * Loads several lists that are shown together, so that a failure of one doesn't hide the others. If a list gets no
 * answer, its entry in `lastLists` stays; a refusal removes it. A message names the missing lists. The promise only
 * rejects if all known lists are empty and at least one is unknown.
 */
export async function fetchLists<Row>(
  requests: Record<string, Promise<readonly Row[]>>,
  lastLists: ListsByName<Row> = {},
  /** The message for the names of the missing lists. */
  getMissingText: (names: readonly string[]) => string,
): Promise<ListsByName<Row>> {
  const names = Object.keys(requests);
  const results = await Promise.allSettled(Object.values(requests));
  const failures = results.filter(isRejected).map(({ reason }) => reason as object);
  const lists = names.flatMap((name, index): [string, readonly Row[]][] => {
    const result = results[index]!;
    const rows = isRejected(result)
      ? isTransientError(result.reason as object) && lastLists[name]
      : result.value;
    return rows ? [[name, rows]] : [];
  });
  if (failures.length) {
    // A refusal tells the user more than a missing answer does.
    const error = failures.find(failure => !isTransientError(failure)) ?? failures[0];
    if (lists.length < names.length && !lists.some(([, rows]) => rows.length)) throw error;
    if (failures.length === names.length) errorToast(error);
    else if (!isSilentError(error))
      errorMessageToast(getMissingText(names.filter((_, index) => isRejected(results[index]!))));
  }
  return Object.fromEntries(lists);
}

/** The rows of all lists, in their order. */
export const joinLists = <Row>(lists: ListsByName<Row>): Row[] => Object.values(lists).flat();
