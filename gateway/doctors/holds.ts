import type { PatientCall, VisitorCall } from '../doors.ts';

/** How long a time is kept: the ten minutes that a checkout promises, and as long as its own last request may take. */
const KEPT_MS = 10 * 60_000 + 30_000;

/** Keeps a time for somebody who is about to book it. They let go of the one before. */
export function keepTime({ state, account, now }: PatientCall, slotId: string) {
  state.keptTimes[account.id] = { slotId, until: now + KEPT_MS };
}

const keptForOthers = ({ state, account, now }: VisitorCall) =>
  Object.entries(state.keptTimes)
    .filter(([id, { until }]) => id !== account?.id && until > now)
    .map(([, { slotId }]) => slotId);

export const isKeptForOthers = (call: VisitorCall, slotId: string) => keptForOthers(call).includes(slotId);

/** Which times somebody can't have: those that are booked, and those that are kept for others. */
export function takenFor(call: VisitorCall) {
  const kept = keptForOthers(call);
  return kept.length ? { takenSlots: [...call.state.takenSlots, ...kept] } : call.state;
}
