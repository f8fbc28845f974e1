import { store } from '@/base/store/handle';
import { resetOnLeave, type StatePart } from '@/base/store/parts';
import type { RootState } from '@/base/store/state';

/** A video visit about medicines for somebody's weight, whose decision hasn't reached the cart yet. */
export interface EndedVisit {
  appointmentId: string;
  /** The products that it was about, with commas between them. */
  itemIds: string;
  endedAt: number;
  /** Its patient has gone on before there was a prescription, which may still come. */
  hasGoneOn?: boolean;
}

const DAY_MS = 86_400_000;
const REMEMBER = 'REMEMBER_WEIGHT_VISIT';

/** The same person finds it again after a session that the server has ended. */
export const endedVisitPart: StatePart<Partial<EndedVisit>> = {
  path: ['endedWeightVisit'],
  initial: {},
  on: { [REMEMBER]: (_, { payload }: { payload: Partial<EndedVisit> }) => payload },
  leave: resetOnLeave('account', {}),
  vital: true,
  isSealed: true,
};

declare module '@/base/store/state' {
  interface RootState {
    endedWeightVisit: Partial<EndedVisit>;
  }
}

const keep = (payload: Partial<EndedVisit>) => void store.dispatch({ type: REMEMBER, payload });

export const rememberVisit = (visit: Omit<EndedVisit, 'endedAt'>) => keep({ ...visit, endedAt: Date.now() });
/** Called when its prescription has reached the cart, or the service no longer knows the visit. */
export const forgetVisit = () => keep({});
/** Called when its patient goes on without a prescription. */
export const leaveVisit = () => keep({ ...store.getState().endedWeightVisit, hasGoneOn: true });

/** After a day somebody needs another doctor. */
const isRecent = (visit: Partial<EndedVisit>): visit is EndedVisit =>
  !!visit.appointmentId && Date.now() - (visit.endedAt ?? 0) < DAY_MS;

/** The ended visit, if its patient can still continue with it. */
export const endedVisit = ({ endedWeightVisit }: RootState) =>
  isRecent(endedWeightVisit) ? endedWeightVisit : undefined;

export const isAskedIn = (visit: EndedVisit | undefined, sku: string) =>
  !!visit?.itemIds.split(',').includes(sku);

/** The same, if all of these products belong to that visit and its patient still waits for the prescription. */
export function endedVisitFor(itemIds: string) {
  return (state: RootState) => {
    const visit = endedVisit(state);
    const isFor = itemIds.split(',').every(sku => isAskedIn(visit, sku));
    return isFor && !visit?.hasGoneOn ? visit : undefined;
  };
}
