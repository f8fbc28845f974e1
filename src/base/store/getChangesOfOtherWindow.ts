import type { UnknownRecord } from './parts';

const isSame = (a: unknown, b: unknown) => a === b || JSON.stringify(a) === JSON.stringify(b);

interface Versions {
  /** The current values in this window. */
  mine: UnknownRecord;
  /** The values when this window last stored them, or last took over changes of another window. */
  written: UnknownRecord;
  /** The values that another window has just stored. */
  theirs: UnknownRecord;
}

/**
 * The shared fields that another window has changed, with their new values. A field that has also changed in this
 * window keeps this window's value, which is newer. Undefined if there is nothing to take over.
 */
export function getChangesOfOtherWindow(
  names: readonly string[],
  { mine, written, theirs }: Versions,
): UnknownRecord | undefined {
  const changedNames = names.filter(
    name => mine[name] === written[name] && !isSame(mine[name], theirs[name]),
  );
  return changedNames.length ? Object.fromEntries(changedNames.map(name => [name, theirs[name]])) : undefined;
}
