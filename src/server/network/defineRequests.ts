import { declare, signalOf } from '@/base/store/declarations';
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
import type { Creator, GivenOf, KeptOf, NeedsOf, RequestCommand, RequestRow, Rows } from './requestRow';
import { serve } from './serve';

export interface Requests<R extends Rows> {
  commands: { [Name in keyof R]: Creator<NeedsOf<R[Name]>, GivenOf<R[Name]>> };
  signals: { [Name in keyof R]: SignalActionSet };
  /** The slot of each request, as a selector. */
  slots: { [Name in keyof R]: (state: RootState) => RequestState<KeptOf<R[Name]>> };
}

/** A record whose members are made when somebody first asks for them. */
const madeOnUse = <Made extends object>(rows: Rows, make: (row: RequestRow) => unknown) =>
  new Proxy<Record<string | symbol, unknown>>(
    {},
    {
      get(made, name) {
        const row = rows[name as string];
        if (row && !(name in made)) made[name] = make(row);
        return made[name];
      },
    },
  ) as Made;

/** What stands in the store is the service's own answer. */
function slotAsRead(row: RequestRow, slot: RequestState): RequestState {
  const data = slot.data && normalizeAnswer(row, slot.data);
  return data === slot.data ? slot : { ...slot, data };
}

/**
 * Declares server requests. Each row stands once; its command creator, signals, slot, selector and worker come
 * from it, each when it is first used. `keys` are the top-level keys of the store under which the slots stand.
 */
export function defineRequests<const R extends Rows>(
  keys: SlotKey | readonly SlotKey[],
  rows: R,
): Requests<R> {
  const places = [keys].flat() as SlotKey[];
  const signals = madeOnUse<Requests<R>['signals']>(rows, row => createSignalAction(signalOf(row)));

  declare({
    keys: places,
    rows,
    workerOf(name) {
      const row: RequestRow = rows[name]!;
      if (!row.runWorker && !row.send) return undefined;
      return {
        serve: row.take ? 'every' : 'latest',
        work: ({ data = {} }, replaced) =>
          row.runWorker
            ? row.runWorker(data, signals[name]!)
            : serve(row, signals[name]!, data as RequestCommand, replaced),
      };
    },
  });

  return {
    commands: madeOnUse(rows, ({ command }) => createActionCreator(createDeltaAction(command))),
    signals,
    slots: madeOnUse(rows, row => {
      // A selector that gave another record each time would have its readers drawn without end.
      const known = new WeakMap<RequestState, RequestState>();
      return (state: RootState) => {
        const slot = state[places[0]!][row.slot!] ?? emptySlot;
        if (!known.has(slot)) known.set(slot, slotAsRead(row, slot));
        return known.get(slot)!;
      };
    }),
  };
}
