import type { Tree } from './parts';

const isSame = (one: unknown, other: unknown) =>
  one === other || JSON.stringify(one) === JSON.stringify(other);

interface Versions {
  /** What this window has now. */
  mine: Tree;
  /** What it had when it last wrote, or heard of another window. */
  written: Tree;
  /** What another window has just written. */
  theirs: Tree;
}

/**
 * The fields of a slice that all windows share, as another one has written them. One that has changed here since then
 * stays: it is the newer one. Undefined if there is nothing to take over.
 */
export function sharedFields(
  names: readonly string[],
  { mine, written, theirs }: Versions,
): Tree | undefined {
  const taken = names.filter(name => mine[name] === written[name] && !isSame(mine[name], theirs[name]));
  return taken.length ? Object.fromEntries(taken.map(name => [name, theirs[name]])) : undefined;
}
