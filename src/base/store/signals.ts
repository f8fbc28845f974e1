/** An action of the store. Commands and signals have `data`; actions of slices with plain fields have a `payload`. */
export interface ActionEnvelope<Data = unknown> {
  type: string;
  data?: Data;
  additionalData?: unknown;
}

/**
 * How a slot stores an answer. Lists become records with the positions as keys, and so do the characters of a string.
 */
export type SlotData<Answer> = Answer extends readonly (infer Item)[]
  ? Record<number, Item>
  : Answer extends string
    ? Record<number, string>
    : Answer;

/** The slot of a server request in the store. */
export interface RequestState<Answer = unknown> {
  isFetching: boolean;
  finished: boolean;
  data?: SlotData<Answer> | null;
  error?: Record<string, unknown> | null;
}

const STEPS = ['REQUEST', 'SUCCESS', 'FAILURE', 'PENDING', 'CANCEL', 'CLEAR', 'PROGRESS'] as const;
type Step = (typeof STEPS)[number];
type Creator = (data?: unknown, additionalData?: unknown) => ActionEnvelope;

export type SignalActionSet = Record<Step, string> &
  Record<Lowercase<Step>, Creator> & { DELTA: string; delta: Creator };

/** @public */
export const createBaseActionCreator = (type: string) => () => ({ type });

export const createActionCreator =
  <Data = unknown>(type: string) =>
  (data?: Data, additionalData?: unknown): ActionEnvelope<Data> => ({ type, data, additionalData });

export const createDeltaAction = (name: string) => `DELTA/${name}`;

export function createSignalAction(name: string): SignalActionSet {
  const DELTA = createDeltaAction(name);
  const set: Record<string, unknown> = { DELTA, delta: createActionCreator(DELTA) };
  for (const step of STEPS) {
    const type = `SIGNAL/${name}/${step}`;
    set[step] = type;
    set[step.toLowerCase()] = createActionCreator(type);
  }
  return set as SignalActionSet;
}

/** The name of the request, from the type of a command. */
export const parseCommandName = (type: string) => /^DELTA\/(.+)/.exec(type)?.[1];
/** The name of the request, from the type of a signal. */
export const parseSignalName = (type: string) => /^SIGNAL\/(.+)\//.exec(type)?.[1];

export const emptySlot: RequestState = Object.freeze({ isFetching: false, finished: false });

/** Lists and strings become records with the positions as keys; null and undefined become an empty record. */
const copyAsRecord = (value: unknown) => Object.assign({}, value) as Record<string, unknown>;

const slotReducers: Record<Exclude<Step, 'PENDING'>, (slot: RequestState, data: unknown) => RequestState> = {
  REQUEST: slot => ({ ...slot, isFetching: true, finished: false, error: null }),
  SUCCESS: (slot, data) => ({
    ...slot,
    isFetching: false,
    finished: true,
    error: null,
    data: copyAsRecord(data),
  }),
  PROGRESS: (slot, data) => ({ ...slot, data: copyAsRecord(data) }),
  FAILURE: (slot, data) => ({
    ...slot,
    isFetching: false,
    finished: true,
    data: null,
    error: { ...slot.error, ...copyAsRecord(data) },
  }),
  CANCEL: slot => ({ ...slot, isFetching: false }),
  CLEAR: () => emptySlot,
};

/** The reducers of a slot, by the action types of its request's signals. */
export const createSlotReducers = (signals: SignalActionSet) =>
  Object.fromEntries(
    Object.entries(slotReducers).map(([step, change]) => [
      signals[step as Step],
      (slot: RequestState, action: ActionEnvelope) => change(slot, action.data),
    ]),
  );

/** @public The reducer of a request's slot, without the rest of the store. */
export function createReducer(signals: SignalActionSet) {
  const byType = createSlotReducers(signals);
  return (slot: RequestState = emptySlot, action: ActionEnvelope) =>
    byType[action.type]?.(slot, action) ?? slot;
}
