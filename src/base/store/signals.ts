/** One action of the store. Commands and signals carry `data`; the slices of plain fields take `payload`. */
export interface ActionEnvelope<Data = unknown> {
  type: string;
  data?: Data;
  additionalData?: unknown;
}

/** What a slot holds of an answer. A list stands there as a record by position, and so do the letters of a text. */
export type Copied<Answer> = Answer extends readonly (infer Item)[]
  ? Record<number, Item>
  : Answer extends string
    ? Record<number, string>
    : Answer;

/** The slot of one server request in the store. */
export interface RequestState<Answer = unknown> {
  isFetching: boolean;
  finished: boolean;
  data?: Copied<Answer> | null;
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

/** The name of the request in the type of a command, or of a signal. */
export const commandIn = (type: string) => /^DELTA\/(.+)/.exec(type)?.[1];
export const signalIn = (type: string) => /^SIGNAL\/(.+)\//.exec(type)?.[1];

export const emptySlot: RequestState = Object.freeze({ isFetching: false, finished: false });

/** Lists and texts become records keyed by position; nothing becomes an empty record. */
const copy = (value: unknown) => Object.assign({}, value) as Record<string, unknown>;

const changes: Record<Exclude<Step, 'PENDING'>, (slot: RequestState, data: unknown) => RequestState> = {
  REQUEST: slot => ({ ...slot, isFetching: true, finished: false, error: null }),
  SUCCESS: (slot, data) => ({ ...slot, isFetching: false, finished: true, error: null, data: copy(data) }),
  PROGRESS: (slot, data) => ({ ...slot, data: copy(data) }),
  FAILURE: (slot, data) => ({
    ...slot,
    isFetching: false,
    finished: true,
    data: null,
    error: { ...slot.error, ...copy(data) },
  }),
  CANCEL: slot => ({ ...slot, isFetching: false }),
  CLEAR: () => emptySlot,
};

/** What each signal of a set does to its slot, by action type. */
export const slotChanges = (signals: SignalActionSet) =>
  Object.fromEntries(
    Object.entries(changes).map(([step, change]) => [
      signals[step as Step],
      (slot: RequestState, action: ActionEnvelope) => change(slot, action.data),
    ]),
  );

/** @public The slot of a request as a reducer of its own. */
export function createReducer(signals: SignalActionSet) {
  const byType = slotChanges(signals);
  return (slot: RequestState = emptySlot, action: ActionEnvelope) =>
    byType[action.type]?.(slot, action) ?? slot;
}
