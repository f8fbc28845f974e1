/**
 * Whose the content of a part is: everyone's (texts, lists of countries), the signed-in account's, or the
 * patient's in use. The end of a session empties the last two, a change of patient the last. Another market empties all
 * that the server has answered: its prices, numbers and lists are others.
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
  /** What is left of it when somebody leaves. */
  leave(value: Value, who: Leaving): Value;
  /** Session and preferences: saved before cached answers, and kept when the device is full. */
  vital?: boolean;
  /**
   * Outlives the session: at its end the device keeps it sealed, where nobody else can read it, and the account's next
   * sign-in takes it up. Of a slice it can be some fields.
   */
  isSealed?: true | readonly string[];
  /** What one window of a browser changes holds in the others at once. Otherwise each keeps what it shows. */
  isShared?: boolean;
  /** Whose a slot is. The device keeps it with the slot, for runs that don't load its request. */
  owner?: Owner;
  /** Mends what an earlier run has stored. */
  restore?(value: Value): Value;
}

export const emptiedFor =
  <Value>(owner: Owner, initial: Value) =>
  (value: Value, who: Leaving): Value =>
    owner === 'patient' || who === 'market' || (owner === 'account' && who === 'session') ? initial : value;

export type Tree = Record<string, unknown>;

export const nameOf = ({ path }: StatePart) => path.join('.');

export const valueAt = (state: object, path: readonly string[]) =>
  path.reduce<unknown>((value, key) => (value as Tree | undefined)?.[key], state);

/**
 * A changed copy. Measured on records of hundreds of keys: assigning copies them many times faster than spreading, but
 * one that grows by it is kept as a slow table from then on, and so is every copy of it.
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
export const restoreState = (state: object) => ({ type: 'STATE_RESTORED', state });
