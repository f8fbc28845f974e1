import { isRecord } from '@/base/helpers/json';
import { removeNullItems } from './completeFromInitial';
import { isValidAnswer } from './declarations';
import { resetOnLeave, type StatePart } from './parts';
import { emptySlot, type RequestState } from './signals';
import type { Entry } from './storedEntries';

const recordOrUndefined = (value: unknown) => (isRecord(value) || value === null ? value : undefined);

/** Restores a slot. No request survives a restart, so `isFetching` is false. */
const toSlot = ({ finished, error, data }: Record<string, unknown>): RequestState => ({
  isFetching: false,
  finished: finished === true,
  error: recordOrUndefined(error),
  data: removeNullItems(recordOrUndefined(data)),
});

/**
 * A stored slot whose request hasn't been sent in this run. Its content is only read from the device when other code
 * accesses it, so that the start isn't slowed down.
 */
export function createStoredSlot(path: readonly string[], read: () => Entry | undefined) {
  let entry: Entry | undefined;
  let content: RequestState | undefined;
  const getEntry = (): Entry => (entry ??= read() ?? { value: { ...emptySlot } });
  const getSlot = () => {
    // This has to be a copy, since a proxy can't describe the members of a frozen object.
    content ??= isValidAnswer(path, getEntry().value.data) ? toSlot(getEntry().value) : { ...emptySlot };
    return content;
  };

  const part: StatePart<RequestState> = {
    path,
    initial: emptySlot,
    on: {},
    // Without an owner it could be any patient's data, so each change of patient deletes the slot.
    reset: (slot, reason) => resetOnLeave(getEntry().owner ?? 'patient', emptySlot)(slot, reason),
  };
  const slot = new Proxy({} as RequestState, {
    // The loader reads `isFetching` of all slots after each change: that must not read their content from the device.
    get: (_, name) => name !== 'isFetching' && getSlot()[name as keyof RequestState],
    has: (_, name) => name in getSlot(),
    ownKeys: () => Reflect.ownKeys(getSlot()),
    getOwnPropertyDescriptor: (_, name) => Reflect.getOwnPropertyDescriptor(getSlot(), name),
  });
  return { part, slot };
}
