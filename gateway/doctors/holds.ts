import type { PatientCall, VisitorCall } from '../routers.ts';

/** How long a slot is held: the ten minutes that the checkout promises, and the time for its own last request. */
const HOLD_MS = 10 * 60_000 + 30_000;

/** Holds a slot for an account that is about to book it. This releases the slot that the account held before. */
export function holdSlot({ state, account, now }: PatientCall, slotId: string) {
  state.heldSlots[account.id] = { slotId, until: now + HOLD_MS };
}

const getSlotsHeldByOthers = ({ state, account, now }: VisitorCall) =>
  Object.entries(state.heldSlots)
    .filter(([id, { until }]) => id !== account?.id && until > now)
    .map(([, { slotId }]) => slotId);

export const isHeldByOthers = (call: VisitorCall, slotId: string) =>
  getSlotsHeldByOthers(call).includes(slotId);

/** The slots that this account can't book: those that are booked, and those that are held by others. */
export function getTakenSlots(call: VisitorCall) {
  const heldSlots = getSlotsHeldByOthers(call);
  return heldSlots.length ? { takenSlots: [...call.state.takenSlots, ...heldSlots] } : call.state;
}
