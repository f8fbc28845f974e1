/*
 * Builds the reducer that passes each action to the parts of the store. Restored states and known
 * slots are handled first, then the end of a session or market, which resets the parts. Any other
 * action goes to the parts registered for its type, followed by a check whether the active patient
 * has changed. Parts are looked up for each action, so those added later take part too.
 */
import { getPartValue, copyWithValue, type ResetReason, type SlotNames, type StatePart } from './parts';
import { emptySlot, type ActionEnvelope } from './signals';
import { slotKeys } from './state';
import type { StoreParts } from './storeParts';

function applyToParts<State extends object>(
  state: State,
  parts: Iterable<StatePart>,
  change: (value: unknown, part: StatePart) => unknown,
): State {
  let next = state;
  for (const part of parts) {
    const before = getPartValue(next, part);
    const after = change(before, part);
    // Without a change the original state object is returned, which the `next !== state` check
    // below relies on.
    if (after !== before) next = copyWithValue(next, part.path, after);
  }
  return next;
}

const resetReasons: Partial<Record<string, ResetReason>> = {
  SESSION_ENDED: 'session',
  MARKET_LEFT: 'market',
};

/**
 * Adds empty slots for all requests that have none yet. Pages outside this repository read slots before any request is
 * sent.
 */
function withEmptySlots<State extends object>(state: State, slots: SlotNames): State {
  const keys = Object.entries(slots).map(([key, names = '']) => {
    const emptySlots = (names.match(/\w+/g) ?? []).map(name => [name, emptySlot]);
    // Existing slots are spread last and win: with the names "profile vitals" and a filled
    // `profile`, only `vitals` becomes empty.
    return [key, { ...Object.fromEntries(emptySlots), ...state[key as keyof State] }];
  });
  return { ...state, ...Object.fromEntries(keys) };
}

/**
 * The reducer of the whole store. `selectPatientId` selects the active patient, whose data is reset when the user
 * chooses another one.
 */
export function createRootReducer<State extends object>(
  parts: StoreParts,
  selectPatientId: (state: State) => string,
) {
  // Each key starts as an object, so reading a slot that isn't declared yet gives undefined
  // instead of throwing.
  const noSlots = Object.fromEntries(slotKeys.map(key => [key, {}]));
  const initial = [...parts.byName.values()].reduce(
    (state, part) => copyWithValue(state, part.path, part.initial),
    noSlots,
  ) as State;

  return (state: State = initial, action: ActionEnvelope & { state?: State; slots?: SlotNames }): State => {
    if (action.type === 'STATE_RESTORED') return action.state!;
    if (action.type === 'SLOTS_KNOWN') return withEmptySlots(state, action.slots!);
    const resetReason = resetReasons[action.type];
    if (resetReason)
      return applyToParts(state, parts.byName.values(), (value, part) => part.reset(value, resetReason));
    const next = applyToParts(state, parts.getPartsChangedBy(action.type), (value, part) =>
      part.on[action.type]!(value, action as never),
    );
    const previousPatientId = selectPatientId(state);
    // Compares the ids before and after the action: "mona" to "son" resets, a first choice
    // doesn't. The reset runs on `next`, so it also covers patient data that this same action
    // wrote.
    return previousPatientId && next !== state && selectPatientId(next) !== previousPatientId
      ? applyToParts(next, parts.byName.values(), (value, part) => part.reset(value, 'patient'))
      : next;
  };
}
