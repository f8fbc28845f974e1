import { createStoredSlot } from './createStoredSlot';
import { getChangesOfOtherWindow } from './getChangesOfOtherWindow';
import {
  getPartName,
  getPartValue,
  restoreState,
  getValueAtPath,
  copyWithValue,
  type StatePart,
  type UnknownRecord,
} from './parts';
import { isSlotPath, repairStoredValue } from './restore';
import { emptySlot } from './signals';
import type { OtherWindowListener, Store } from './store';
import type { Entry } from './storedEntries';
import type { StoreParts } from './storeParts';

/**
 * Takes over changes that other windows of the browser have stored. `written` contains the values on the device, by the
 * name of their part.
 */
export function createWindowSync(store: Store, parts: StoreParts, written: Map<string, unknown>) {
  const listeners = new Set<OtherWindowListener>();

  /**
   * Takes over the shared fields. All other fields keep this window's values, which are stored with its next change.
   */
  function takeSharedFields(part: StatePart, names: readonly string[], theirs: UnknownRecord) {
    const mine = getPartValue(store.getState(), part) as UnknownRecord;
    const lastWritten = (written.get(getPartName(part)) ?? part.initial) as UnknownRecord;
    const changedFields = getChangesOfOtherWindow(names, { mine, written: lastWritten, theirs });
    if (!changedFields) return;
    const next = { ...mine, ...changedFields };
    written.set(getPartName(part), mine === lastWritten ? next : { ...lastWritten, ...changedFields });
    store.dispatch(restoreState(copyWithValue(store.getState(), part.path, next)));
  }

  return {
    addListener: (listener: OtherWindowListener) => void listeners.add(listener),
    /** Called when another window has stored the entry with this name, or has removed it. */
    onStored(name: string, stored: Entry | undefined) {
      for (const listener of listeners) listener(name, stored?.value);
      const path = name.split('.');
      const state = store.getState();
      const setValue = (value: unknown) => {
        written.set(name, value);
        store.dispatch(restoreState(copyWithValue(state, path, value)));
      };
      const part = parts.byName.get(name);
      if (part?.isShared) {
        const theirs = (stored ? repairStoredValue(part, stored.value) : part.initial) as UnknownRecord;
        return part.isShared === true ? setValue(theirs) : takeSharedFields(part, part.isShared, theirs);
      }
      if (!isSlotPath(path) || (getValueAtPath(state, path) ?? emptySlot) !== emptySlot) return;
      // This window doesn't show the answer, but has to delete the entry when the user signs out.
      if (!part) parts.add(createStoredSlot(path, () => stored).part);
      setValue({ ...emptySlot });
    },
  };
}
