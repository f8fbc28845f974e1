import { store } from '@/base/store/handle';
import { emptiedFor, type StatePart } from '@/base/store/parts';
import { nameOf } from './openPayments';

/** Amounts in whole minor units, by the kind and the id of the thing they pay for. */
type Amounts = Record<string, number | undefined>;

const [CHARGED, AGREED] = ['PAYMENT_CHARGED', 'PAYMENT_AGREED'];

const amountsAt = (name: string, told: string): StatePart<Amounts> => ({
  path: [name],
  initial: {},
  on: { [told]: (amounts, { payload }: { payload: Amounts }) => ({ ...amounts, ...payload }) },
  leave: emptiedFor('account', {}),
  isSealed: true,
});

/**
 * What has been charged, as far as this device knows; 0 when something was cancelled before it was paid, or all has gone
 * back. The server's record of the thing may be behind, or name another
 * price.
 */
export const chargesPart = amountsAt('charges', CHARGED);
/** The price agreed with this buyer for a thing that isn't paid yet. Its record only names the general price. */
export const agreedPart = amountsAt('agreedAmounts', AGREED);

declare module '@/base/store/state' {
  interface RootState {
    charges: Amounts;
    agreedAmounts: Amounts;
  }
}

export const chargeOf = ({ charges }: { charges: Amounts }, kind: string, id: string) =>
  charges[nameOf(kind, id)];
export const agreedFor = ({ agreedAmounts }: { agreedAmounts: Amounts }, kind: string, id: string) =>
  agreedAmounts[nameOf(kind, id)];

export const rememberCharge = (kind: string, id: string, minorUnits: number) =>
  void store.dispatch({ type: CHARGED, payload: { [nameOf(kind, id)]: minorUnits } });
export const rememberAgreed = (kind: string, id: string, minorUnits?: number) =>
  void store.dispatch({ type: AGREED, payload: { [nameOf(kind, id)]: minorUnits } });
