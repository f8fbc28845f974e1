import { store } from '@/base/store/handle';
import { emptiedFor, type StatePart } from '@/base/store/parts';

/** A video visit of the weight programme that has taken place, and whose prescription hasn't reached the cart yet. */
interface EndedVisit {
  appointmentId?: string;
  /** The products that it was about, with commas between them. */
  itemIds?: string;
}

const REMEMBER = 'REMEMBER_WEIGHT_VISIT';

export const endedVisitPart: StatePart<EndedVisit> = {
  path: ['endedWeightVisit'],
  initial: {},
  on: { [REMEMBER]: (_, { payload }: { payload: EndedVisit }) => payload },
  leave: emptiedFor('account', {}),
};

declare module '@/base/store/state' {
  interface RootState {
    endedWeightVisit: EndedVisit;
  }
}

export const rememberVisit = (payload: EndedVisit = {}) => void store.dispatch({ type: REMEMBER, payload });

/** The visit in which a doctor was asked for all of these products already. */
export function endedVisitFor(itemIds: string) {
  const { appointmentId, itemIds: asked = '' } = store.getState().endedWeightVisit;
  const isAsked = itemIds.split(',').every(sku => asked.split(',').includes(sku));
  return appointmentId && itemIds && isAsked ? { appointmentId, itemIds: asked } : undefined;
}
