import type { SlotKey } from './state';

/**
 * Whose data a part holds: everyone's (texts, countries), the signed-in account's, or that of the patient in use. The
 * end of a session empties the last two, a change of patient the last. A change of country empties all answers of the
 * server.
 */
export type Owner = 'everyone' | 'account' | 'patient';
export type Leaving = 'session' | 'patient' | 'market';

/** Each change knows what its action brings. Written as a method, so that parts of all kinds stand in one list. */
export type Change<Value = unknown> = { of(value: Value, action: never): Value }['of'];

/** One piece of the store: a request's slot or a slice, with what changes it. */
export interface StatePart<Value = unknown> {
  /** Where it stands, from the top-level key downwards. */
  path: readonly string[];
  initial: Value;
  on: Record<string, Change<Value>>;
  /** Its value after a session, a patient or a market has been left. */
  leave(value: Value, who: Leaving): Value;
  /** Session and preferences: saved before cached answers, and kept when the device is full. */
  vital?: boolean;
  /**
   * Outlives the session: it is stored encrypted until the same account signs in again. For a slice it can be a list of
   * fields.
   */
  isSealed?: true | readonly string[];
  /** Never stored: others could read on the device what it holds. For a slice it can be a list of fields. */
  isOfRun?: true | readonly string[];
  /**
   * Windows of a browser share it. Other parts are kept by each window for itself. For a slice it can be a list of
   * fields.
   */
  isShared?: true | readonly string[];
  /** Whose data a slot holds. It is stored with the slot, since a later run may not have loaded its request. */
  owner?: Owner;
  /** Mends what an earlier run has stored. */
  restore?(value: Value): Value;
}

export const resetOnLeave =
  <Value>(owner: Owner, initial: Value) =>
  (value: Value, who: Leaving): Value =>
    owner === 'patient' || who === 'market' || (owner === 'account' && who === 'session') ? initial : value;

export type Tree = Record<string, unknown>;

export const nameOf = ({ path }: StatePart) => path.join('.');

export const valueAt = (state: object, path: readonly string[]) =>
  path.reduce<unknown>((value, key) => (value as Tree | undefined)?.[key], state);

/** The value of a part in the store, which may not have it yet. */
export const partValue = (state: object, { path, initial }: StatePart) => valueAt(state, path) ?? initial;

/**
 * A copy with one member changed. For records with hundreds of keys `Object.assign` is many times faster than
 * spreading. But a copy that gains a key by it stays slow, and so do its copies: that one is spread.
 */
export function withValue<State extends object>(
  state: State,
  [key, ...rest]: readonly string[],
  value: unknown,
): State {
  const inner = rest.length ? withValue((state as Tree)[key!] ?? {}, rest, value) : value;
  return key! in state ? Object.assign({}, state, { [key!]: inner }) : { ...state, [key!]: inner };
}

export const endSession = () => ({ type: 'SESSION_ENDED' });
export const leaveMarket = () => ({ type: 'MARKET_LEFT' });
/** The names of the slots under each top-level key, in one text. */
export type SlotNames = Partial<Record<SlotKey, string>>;
export const makeSlots = (slots: SlotNames) => ({ type: 'SLOTS_KNOWN', slots });
export const restoreState = (state: object) => ({ type: 'STATE_RESTORED', state });
