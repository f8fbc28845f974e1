import { addDeclaration, getSignalName } from '@/base/store/declarations';
import {
  createActionCreator,
  createDeltaAction,
  createSignalAction,
  emptySlot,
  type RequestState,
  type SignalActionSet,
} from '@/base/store/signals';
import type { RootState, SlotKey } from '@/base/store/state';
import { normalizeAnswer } from './normalizeAnswer';
import { performRequest } from './performRequest';
import type {
  CommandCreator,
  SenderResultOf,
  StoredDataOf,
  CommandFieldsOf,
  RequestCommand,
  RequestRow,
  RequestRows,
} from './requestRow';

export interface Requests<R extends RequestRows> {
  commands: { [Name in keyof R]: CommandCreator<CommandFieldsOf<R[Name]>, SenderResultOf<R[Name]>> };
  signals: { [Name in keyof R]: SignalActionSet };
  /** The slot of each request, as a selector. */
  slots: { [Name in keyof R]: (state: RootState) => RequestState<StoredDataOf<R[Name]>> };
}

/** A record whose members are created when they are first read. */
const createOnUse = <Members extends object>(rows: RequestRows, make: (row: RequestRow) => unknown) =>
  new Proxy<Record<string | symbol, unknown>>(
    {},
    {
      get(members, name) {
        const row = rows[name as string];
        if (row && !(name in members)) members[name] = make(row);
        return members[name];
      },
    },
  ) as Members;

/** The store contains the service's original answer, which is normalized for the screens. */
function normalizeSlot(row: RequestRow, slot: RequestState): RequestState {
  const data = slot.data && normalizeAnswer(row, slot.data);
  return data === slot.data ? slot : { ...slot, data };
}

/**
 * Declares server requests. Each row is written once: its command creator, signals, slot, selector and worker are
 * created from it when they are first used. `keys` are the top-level keys of the store that contain the slots.
 */
export function defineRequests<const R extends RequestRows>(
  keys: SlotKey | readonly SlotKey[],
  rows: R,
): Requests<R> {
  const slotKeys = [keys].flat() as SlotKey[];
  const signals = createOnUse<Requests<R>['signals']>(rows, row => createSignalAction(getSignalName(row)));

  addDeclaration({
    keys: slotKeys,
    rows,
    createWorker(name) {
      const row: RequestRow = rows[name]!;
      if (!row.runWorker && !row.send) return undefined;
      return {
        take: row.take ? 'every' : 'latest',
        run: ({ data = {} }, replaced) =>
          row.runWorker
            ? row.runWorker(data, signals[name]!)
            : performRequest(row, signals[name]!, data as RequestCommand, replaced),
      };
    },
  });

  return {
    commands: createOnUse(rows, ({ command }) => createActionCreator(createDeltaAction(command))),
    signals,
    slots: createOnUse(rows, row => {
      // If the selector returned another record each time, its components would render without end.
      const normalizedSlots = new WeakMap<RequestState, RequestState>();
      return (state: RootState) => {
        const slot = state[slotKeys[0]!][row.slot!] ?? emptySlot;
        if (!normalizedSlots.has(slot)) normalizedSlots.set(slot, normalizeSlot(row, slot));
        return normalizedSlots.get(slot)!;
      };
    }),
  };
}
