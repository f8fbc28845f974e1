import type { OutsideListener, Store } from './handle';
import { nameOf, partValue, restoreState, valueAt, withValue, type StatePart, type Tree } from './parts';
import type { PartsInUse } from './partsInUse';
import { isSlot, mended } from './restore';
import { emptySlot } from './signals';
import { sharedFields } from './sharedFields';
import type { Entry } from './storedEntries';
import { storedSlot } from './storedSlot';

/**
 * Takes over what other windows of the browser store. `written` are the values that the device has, by the name of their
 * part.
 */
export function createWindowSync(store: Store, parts: PartsInUse, written: Map<string, unknown>) {
  const listeners = new Set<OutsideListener>();

  /** Takes over the fields that windows share. The others stay as they are here, and are written with the next change. */
  function takeFields(part: StatePart, names: readonly string[], theirs: Tree) {
    const mine = partValue(store.getState(), part) as Tree;
    const before = (written.get(nameOf(part)) ?? part.initial) as Tree;
    const taken = sharedFields(names, { mine, written: before, theirs });
    if (!taken) return;
    const next = { ...mine, ...taken };
    written.set(nameOf(part), mine === before ? next : { ...before, ...taken });
    store.dispatch(restoreState(withValue(store.getState(), part.path, next)));
  }

  return {
    addListener: (listener: OutsideListener) => void listeners.add(listener),
    /** Another window has stored the entry with this name, or removed it. */
    onStored(name: string, stored: Entry | undefined) {
      for (const listener of listeners) listener(name, stored?.value);
      const path = name.split('.');
      const state = store.getState();
      const take = (value: unknown) => {
        written.set(name, value);
        store.dispatch(restoreState(withValue(state, path, value)));
      };
      const part = parts.byName.get(name);
      if (part?.isShared) {
        const theirs = (stored ? mended(part, stored.value) : part.initial) as Tree;
        return part.isShared === true ? take(theirs) : takeFields(part, part.isShared, theirs);
      }
      if (!isSlot(path) || (valueAt(state, path) ?? emptySlot) !== emptySlot) return;
      // This window doesn't show the answer, but has to delete it when the user leaves.
      if (!part) parts.add(storedSlot(path, () => stored).part);
      take({ ...emptySlot });
    },
  };
}
