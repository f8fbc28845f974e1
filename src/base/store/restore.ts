import { likeInitial } from './likeInitial';
import { partValue, valueAt, withValue, type StatePart, type Tree } from './parts';
import type { PartsInUse } from './partsInUse';
import { emptySlot } from './signals';
import { slotKeys } from './state';
import type { Entry } from './storedEntries';
import { storedSlot } from './storedSlot';

export const isSlot = (path: readonly string[]) => path.length === 2 && slotKeys.includes(path[0] as never);

/** A stored value, mended so that its readers can rely on its shape. */
export const mended = ({ initial, restore }: StatePart, value: Tree) =>
  restore ? restore(value) : likeInitial(initial as object, value);

/**
 * The state with these stored entries, where it has nothing newer. Slices are read at once, slots when something first
 * reads them. `forget` is told of entries that can't be read.
 */
export function restored<State extends object>(
  before: State,
  names: readonly string[],
  parts: PartsInUse,
  read: (name: string) => Entry | undefined,
  forget: (name: string) => void,
) {
  const taken = new Map<string, unknown>();
  const slots: Record<string, Tree> = {};
  let state = before;
  for (const name of names) {
    const path = name.split('.');
    const slice = parts.byName.get(name);
    // Some slices stand among the slots, but have an initial value of their own.
    if (isSlot(path) && (!slice || slice.initial === emptySlot)) {
      const { part, slot } = storedSlot(path, () => read(name));
      if (partValue(before, part) !== part.initial) continue;
      if (!slice) parts.add(part);
      (slots[path[0]!] ??= {})[path[1]!] = slot;
      taken.set(name, slot);
      continue;
    }
    const value = slice && read(name)?.value;
    if (!value) forget(name);
    else if (valueAt(before, path) === slice.initial) {
      taken.set(name, mended(slice, value));
      state = withValue(state, path, taken.get(name));
    }
  }
  for (const [key, kept] of Object.entries(slots))
    state = withValue(state, [key], { ...(state as Tree)[key]!, ...kept });
  return { state, taken };
}
