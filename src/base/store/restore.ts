import { completeFromInitial } from './completeFromInitial';
import { createStoredSlot } from './createStoredSlot';
import { getPartValue, getValueAtPath, copyWithValue, type StatePart, type UnknownRecord } from './parts';
import { emptySlot } from './signals';
import { slotKeys } from './state';
import type { Entry } from './storedEntries';
import type { StoreParts } from './storeParts';

export const isSlotPath = (path: readonly string[]) =>
  path.length === 2 && slotKeys.includes(path[0] as never);

/** Repairs a stored value, so that other code can rely on its types. */
export const repairStoredValue = ({ initial, restore }: StatePart, value: UnknownRecord) =>
  restore ? restore(value) : completeFromInitial(initial as object, value);

/**
 * Adds stored entries to the state, except where the state has newer values. Slices are read immediately, slots only
 * when other code first accesses them. `removeEntry` is called for entries that can't be read.
 */
export function restoreEntries<State extends object>(
  currentState: State,
  names: readonly string[],
  parts: StoreParts,
  read: (name: string) => Entry | undefined,
  removeEntry: (name: string) => void,
) {
  const restoredValues = new Map<string, unknown>();
  const slots: Record<string, UnknownRecord> = {};
  let state = currentState;
  for (const name of names) {
    const path = name.split('.');
    const slice = parts.byName.get(name);
    // Some slices are stored under the same keys as the slots, but have their own initial value.
    if (isSlotPath(path) && (!slice || slice.initial === emptySlot)) {
      const { part, slot } = createStoredSlot(path, () => read(name));
      if (getPartValue(currentState, part) !== part.initial) continue;
      if (!slice) parts.add(part);
      (slots[path[0]!] ??= {})[path[1]!] = slot;
      restoredValues.set(name, slot);
      continue;
    }
    const value = slice && read(name)?.value;
    if (!value) removeEntry(name);
    else if (getValueAtPath(currentState, path) === slice.initial) {
      restoredValues.set(name, repairStoredValue(slice, value));
      state = copyWithValue(state, path, restoredValues.get(name));
    }
  }
  for (const [key, restoredSlots] of Object.entries(slots))
    state = copyWithValue(state, [key], { ...(state as UnknownRecord)[key]!, ...restoredSlots });
  return { state, restoredValues };
}
