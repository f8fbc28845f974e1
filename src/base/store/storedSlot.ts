import { isRecord } from '@/base/helpers/json';
import { isAccepted } from './declarations';
import { withoutGaps } from './likeInitial';
import { resetOnLeave, type StatePart } from './parts';
import { emptySlot, type RequestState } from './signals';
import type { Entry } from './storedEntries';

const recordIn = (value: unknown) => (isRecord(value) || value === null ? value : undefined);

/** No request survives a restart, so nothing is still being fetched. */
const slotIn = ({ finished, error, data }: Record<string, unknown>): RequestState => ({
  isFetching: false,
  finished: finished === true,
  error: recordIn(error),
  data: withoutGaps(recordIn(data)),
});

/**
 * A stored slot whose request hasn't been sent in this run. Its content is read from the device only when something
 * reads it, so that the start isn't slowed down.
 */
export function storedSlot(path: readonly string[], read: () => Entry | undefined) {
  let entry: Entry | undefined;
  let content: RequestState | undefined;
  const entryOnce = (): Entry => (entry ??= read() ?? { value: { ...emptySlot } });
  const slotOnce = () => {
    // A copy, since a proxy can't tell of the members of a frozen record.
    content ??= isAccepted(path, entryOnce().value.data) ? slotIn(entryOnce().value) : { ...emptySlot };
    return content;
  };

  const part: StatePart<RequestState> = {
    path,
    initial: emptySlot,
    on: {},
    // Without an owner it could be anybody's, so it goes with every patient.
    leave: (slot, who) => resetOnLeave(entryOnce().owner ?? 'patient', emptySlot)(slot, who),
  };
  const slot = new Proxy({} as RequestState, {
    // The loader asks all slots for `isFetching`, all the time: that must not read them.
    get: (_, name) => name !== 'isFetching' && slotOnce()[name as keyof RequestState],
    has: (_, name) => name in slotOnce(),
    ownKeys: () => Reflect.ownKeys(slotOnce()),
    getOwnPropertyDescriptor: (_, name) => Reflect.getOwnPropertyDescriptor(slotOnce(), name),
  });
  return { part, slot };
}
