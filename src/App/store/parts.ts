import type { ActionEnvelope } from './signals';
import { slotKeys } from './state';

/**
 * Whose the content of a part is: everyone's (texts, lists of countries), the signed-in account's, or the
 * patient's in use. The end of a session empties the last two, a change of patient the last.
 */
export type Owner = 'everyone' | 'account' | 'patient';
export type Leaving = 'session' | 'patient';

export type Change<Value = any> = (value: Value, action: any) => Value;

/** One piece of the store: a request's slot or a slice, with what changes it. */
export interface StatePart<Value = any> {
  /** Where it stands, from the top-level key downwards. */
  path: readonly string[];
  initial: Value;
  on: Record<string, Change<Value>>;
  /** What is left of it when somebody leaves. */
  leave: (value: Value, who: Leaving) => Value;
  /** Session and preferences: saved before cached answers, and kept when the device is full. */
  vital?: boolean;
  /** Mends what an earlier run has stored. */
  restore?: (value: Value) => Value;
}

export const emptiedFor =
  <Value>(owner: Owner, initial: Value) =>
  (value: Value, who: Leaving): Value =>
    owner === 'patient' || (owner === 'account' && who === 'session') ? initial : value;

type State = Record<string, any>;

export const valueAt = (state: State, path: readonly string[]): any =>
  path.reduce<any>((value, key) => value?.[key], state);

/** A changed copy. On a record with hundreds of keys this takes a fortieth of the time that spreading does. */
export function withValue(state: State, [key, ...rest]: readonly string[], value: unknown): State {
  const inner = rest.length ? withValue(state[key!] ?? {}, rest, value) : value;
  return Object.assign({}, state, { [key!]: inner });
}

export const endSession = () => ({ type: 'SESSION_ENDED' });
export const restoreState = (state: State) => ({ type: 'STATE_RESTORED', state });

/** Parts declared twice at one place are held once; the later declaration holds. */
export const distinctParts = (parts: readonly StatePart[]) => [
  ...new Map(parts.map(part => [part.path.join('.'), part])).values(),
];

/**
 * The reducer of the whole store. An action finds the parts it concerns by a lookup, so its cost doesn't grow
 * with the number of parts. `patientOf` names the patient in use, whose data goes when another one is chosen.
 */
export function createRootReducer(allParts: readonly StatePart[], patientOf: (state: any) => string) {
  const parts = distinctParts(allParts);
  // A record that grew key by key is kept as a slow table, and so is every copy of it. Spread once, it is fast.
  const combined = new Set(parts.filter(part => part.path.length > 1).map(part => part.path[0]!));
  const settled = (state: State) =>
    [...combined].reduce((next, key) => ({ ...next, [key]: { ...next[key] } }), state);

  const first: State = Object.fromEntries(slotKeys.map(key => [key, {}]));
  for (const { path, initial } of parts) {
    const place = path.slice(0, -1).reduce((inner, key) => (inner[key] ??= {}), first);
    place[path.at(-1)!] = initial;
  }
  const initial = settled(first);
  const concerned = new Map<string, StatePart[]>();
  for (const part of parts)
    for (const type of Object.keys(part.on)) concerned.set(type, [...(concerned.get(type) ?? []), part]);

  const changed = (
    state: State,
    touched: readonly StatePart[],
    change: (value: any, part: StatePart) => any,
  ) =>
    touched.reduce((next, part) => {
      const before = valueAt(next, part.path);
      const after = change(before, part);
      return after === before ? next : withValue(next, part.path, after);
    }, state);

  return (state: State = initial, action: ActionEnvelope & { state?: State }): State => {
    if (action.type === 'STATE_RESTORED') return settled(action.state!);
    if (action.type === 'SESSION_ENDED')
      return changed(state, parts, (value, part) => part.leave(value, 'session'));
    const touched = concerned.get(action.type);
    if (!touched) return state;
    const next = changed(state, touched, (value, part) => part.on[action.type]!(value, action));
    const former = patientOf(state);
    return former && next !== state && patientOf(next) !== former
      ? changed(next, parts, (value, part) => part.leave(value, 'patient'))
      : next;
  };
}
