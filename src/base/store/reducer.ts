import { partValue, withValue, type Leaving, type SlotNames, type StatePart } from './parts';
import type { PartsInUse } from './partsInUse';
import { emptySlot, type ActionEnvelope } from './signals';
import { slotKeys } from './state';

function changed<State extends object>(
  state: State,
  parts: Iterable<StatePart>,
  change: (value: unknown, part: StatePart) => unknown,
): State {
  let next = state;
  for (const part of parts) {
    const before = partValue(next, part);
    const after = change(before, part);
    if (after !== before) next = withValue(next, part.path, after);
  }
  return next;
}

const ends: Partial<Record<string, Leaving>> = { SESSION_ENDED: 'session', MARKET_LEFT: 'market' };

/** Empty slots for all requests, where none is yet. Pages outside this repository read them before anybody has asked. */
function withSlots<State extends object>(state: State, slots: SlotNames): State {
  const keys = Object.entries(slots).map(([key, names = '']) => {
    const empty = (names.match(/\w+/g) ?? []).map(name => [name, emptySlot]);
    return [key, { ...Object.fromEntries(empty), ...state[key as keyof State] }];
  });
  return { ...state, ...Object.fromEntries(keys) };
}

/** The reducer of the whole store. `patientOf` names the patient in use, whose data goes when another one is chosen. */
export function createRootReducer<State extends object>(
  parts: PartsInUse,
  patientOf: (state: State) => string,
) {
  const noSlots = Object.fromEntries(slotKeys.map(key => [key, {}]));
  const initial = [...parts.byName.values()].reduce(
    (state, part) => withValue(state, part.path, part.initial),
    noSlots,
  ) as State;

  return (state: State = initial, action: ActionEnvelope & { state?: State; slots?: SlotNames }): State => {
    if (action.type === 'STATE_RESTORED') return action.state!;
    if (action.type === 'SLOTS_KNOWN') return withSlots(state, action.slots!);
    const leaving = ends[action.type];
    if (leaving) return changed(state, parts.byName.values(), (value, part) => part.leave(value, leaving));
    const next = changed(state, parts.changedBy(action.type), (value, part) =>
      part.on[action.type]!(value, action as never),
    );
    const former = patientOf(state);
    return former && next !== state && patientOf(next) !== former
      ? changed(next, parts.byName.values(), (value, part) => part.leave(value, 'patient'))
      : next;
  };
}
