import { resetOnLeave, type StatePart } from '@/base/store/parts';
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';

/** A video visit about medicines for weight loss. The doctor's decision hasn't reached the cart yet. */
export interface EndedVisit {
  appointmentId: string;
  /** The products that the visit was about, separated by commas. */
  itemIds: string;
  endedAt: number;
  /** The patient has continued without the prescription, which may still arrive. */
  hasGoneOn?: boolean;
}

const DAY_MS = 86_400_000;
const REMEMBER = 'REMEMBER_WEIGHT_VISIT';

/** If the server ends the session, the same patient finds the visit again after the next sign-in. */
export const endedVisitPart: StatePart<Partial<EndedVisit>> = {
  path: ['endedWeightVisit'],
  initial: {},
  on: { [REMEMBER]: (_, { payload }: { payload: Partial<EndedVisit> }) => payload },
  reset: resetOnLeave('account', {}),
  vital: true,
  isSealed: true,
};

declare module '@/base/store/state' {
  interface RootState {
    endedWeightVisit: Partial<EndedVisit>;
  }
}

const setVisit = (payload: Partial<EndedVisit>) => void store.dispatch({ type: REMEMBER, payload });

export const rememberVisit = (visit: Omit<EndedVisit, 'endedAt'>) =>
  setVisit({ ...visit, endedAt: Date.now() });
/** Call this when the prescription has reached the cart, or when the service no longer knows the visit. */
export const forgetVisit = () => setVisit({});
/** Call this when the patient continues without a prescription. */
export const skipPrescription = () => setVisit({ ...store.getState().endedWeightVisit, hasGoneOn: true });

/** After a day the patient needs another visit. */
const isRecent = (visit: Partial<EndedVisit>): visit is EndedVisit =>
  !!visit.appointmentId && Date.now() - (visit.endedAt ?? 0) < DAY_MS;

/** The ended visit, if the patient can still continue with it. */
export const endedVisit = ({ endedWeightVisit }: RootState) =>
  isRecent(endedWeightVisit) ? endedWeightVisit : undefined;

export const isProductOfVisit = (visit: EndedVisit | undefined, sku: string) =>
  !!visit?.itemIds.split(',').includes(String(sku));

/** The ended visit, if all of these products belong to it and the patient is still waiting for the prescription. */
export function endedVisitFor(itemIds: string) {
  return (state: RootState) => {
    const visit = endedVisit(state);
    const isFor = itemIds.split(',').every(sku => isProductOfVisit(visit, sku));
    return isFor && !visit?.hasGoneOn ? visit : undefined;
  };
}
