import type { SlotKey } from './state';

/**
 * Whose data a part contains: everyone's (texts, countries), the signed-in account's, or the active patient's. The end
 * of a session resets the last two, a change of patient the last. A change of country resets all answers of the server.
 */
export type Owner = 'everyone' | 'account' | 'patient';
/** What the user has left when a part is reset. */
export type ResetReason = 'session' | 'patient' | 'market';

/** The reducer of one action type. It is declared as a method, so that parts with different types fit into one list. */
export type PartReducer<Value = unknown> = { of(value: Value, action: never): Value }['of'];

/** One part of the store: the slot of a request, or a slice. */
export interface StatePart<Value = unknown> {
  /** The keys that lead to its value, beginning with the top-level key. */
  path: readonly string[];
  initial: Value;
  /** Its reducers by action type. */
  on: Record<string, PartReducer<Value>>;
  /** Returns the value after a session has ended, or the user has changed the patient or the market. */
  reset(value: Value, reason: ResetReason): Value;
  /** Session and preferences: they are stored before cached answers, and kept when the device is full. */
  vital?: boolean;
  /**
   * The part survives the session: it is stored encrypted until the same account signs in again. For a slice this can
   * be a list of fields.
   */
  isSealed?: true | readonly string[];
  /**
   * The part exists in memory only, since other people could read it on the device. For a slice this can be a list of
   * fields.
   */
  isMemoryOnly?: true | readonly string[];
  /**
   * All windows of a browser share the part. Of other parts, each window has its own value. For a slice this can be a
   * list of fields.
   */
  isShared?: true | readonly string[];
  /** Whose data a slot contains. This is stored with the slot, since its request may not be loaded in a later run. */
  owner?: Owner;
  /** Repairs a value that an earlier run has stored. */
  restore?(value: Value): Value;
}

export const resetOnLeave =
  <Value>(owner: Owner, initial: Value) =>
  (value: Value, reason: ResetReason): Value =>
    owner === 'patient' || reason === 'market' || (owner === 'account' && reason === 'session')
      ? initial
      : value;

export type UnknownRecord = Record<string, unknown>;

export const getPartName = ({ path }: StatePart) => path.join('.');

export const getValueAtPath = (state: object, path: readonly string[]) =>
  path.reduce<unknown>((value, key) => (value as UnknownRecord | undefined)?.[key], state);

/** The value of a part, or its initial value if the store doesn't contain the part yet. */
export const getPartValue = (state: object, { path, initial }: StatePart) =>
  getValueAtPath(state, path) ?? initial;

/**
 * Returns a copy of the state with one value changed. For records with hundreds of keys, `Object.assign` is many times
 * faster than spreading. But if it adds a new key, the copy and all later copies stay slow, so such a copy is spread.
 */
export function copyWithValue<State extends object>(
  state: State,
  [key, ...rest]: readonly string[],
  value: unknown,
): State {
  const newMember = rest.length ? copyWithValue((state as UnknownRecord)[key!] ?? {}, rest, value) : value;
  return key! in state ? Object.assign({}, state, { [key!]: newMember }) : { ...state, [key!]: newMember };
}

export const endSession = () => ({ type: 'SESSION_ENDED' });
/** The user has chosen another country. */
export const leaveMarket = () => ({ type: 'MARKET_LEFT' });
/** The names of the slots under each top-level key, in one string. */
export type SlotNames = Partial<Record<SlotKey, string>>;
/** Adds empty slots to the store. */
export const addEmptySlots = (slots: SlotNames) => ({ type: 'SLOTS_KNOWN', slots });
export const restoreState = (state: object) => ({ type: 'STATE_RESTORED', state });
