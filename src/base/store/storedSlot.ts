import { isRecord } from '@/base/helpers/json';
import { isAccepted } from './declarations';
import { withoutGaps } from './likeInitial';
import { emptiedFor, type StatePart } from './parts';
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
 * A slot that an earlier run has left on the device, and the part that it is until its request is sent again. It is read
 * when somebody looks at its content or leaves: a start costs nothing for all that no screen shows.
 */
export function storedSlot(path: readonly string[], read: () => Entry | undefined) {
  let entry: Entry | undefined;
  let content: RequestState | undefined;
  const entryOnce = (): Entry => (entry ??= read() ?? { value: { ...emptySlot } });
  const slotOnce = () => {
    content ??= isAccepted(path, entryOnce().value.data) ? slotIn(entryOnce().value) : emptySlot;
    return content;
  };

  const part: StatePart<RequestState> = {
    path,
    initial: emptySlot,
    on: {},
    // An entry that doesn't say whose it is may be anybody's.
    leave: (slot, who) => emptiedFor(entryOnce().owner ?? 'patient', emptySlot)(slot, who),
  };
  const slot = new Proxy({} as RequestState, {
    // Whether anything is being fetched is asked of all slots, again and again.
    get: (_, name) => name !== 'isFetching' && slotOnce()[name as keyof RequestState],
    has: (_, name) => name in slotOnce(),
    ownKeys: () => Reflect.ownKeys(slotOnce()),
    getOwnPropertyDescriptor: (_, name) => Reflect.getOwnPropertyDescriptor(slotOnce(), name),
  });
  return { part, slot };
}
