import { store } from '@/base/store/handle';
import { emptiedFor, type StatePart } from '@/base/store/parts';
import { nameOf } from './openPayments';

/** By the kind and the id of what was paid, in whole minor units. */
type Charges = Record<string, number>;

const CHARGED = 'PAYMENT_CHARGED';

/** What this device knows to have been charged. The record of a thing may say it later, or name another price. */
export const chargesPart: StatePart<Charges> = {
  path: ['charges'],
  initial: {},
  on: { [CHARGED]: (charges, { payload }: { payload: Charges }) => ({ ...charges, ...payload }) },
  leave: emptiedFor('account', {}),
};

declare module '@/base/store/state' {
  interface RootState {
    charges: Charges;
  }
}

export const chargeOf = ({ charges }: { charges: Charges }, kind: string, id: string): number | undefined =>
  charges[nameOf(kind, id)];

export const rememberCharge = (kind: string, id: string, minorUnits: number) =>
  void store.dispatch({ type: CHARGED, payload: { [nameOf(kind, id)]: minorUnits } });
