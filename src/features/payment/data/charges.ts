import { store } from '@/base/store/handle';
import { emptiedFor, type StatePart } from '@/base/store/parts';
import { nameOf } from './openPayments';

/** By the kind and the id of what is paid, in whole minor units. */
type Amounts = Record<string, number | undefined>;

const [CHARGED, AGREED] = ['PAYMENT_CHARGED', 'PAYMENT_AGREED'];

const amountsAt = (name: string, told: string): StatePart<Amounts> => ({
  path: [name],
  initial: {},
  on: { [told]: (amounts, { payload }: { payload: Amounts }) => ({ ...amounts, ...payload }) },
  leave: emptiedFor('account', {}),
  isSealed: true,
});

/** What this device knows to have been charged. The record of a thing may say it later, or name another price. */
export const chargesPart = amountsAt('charges', CHARGED);
/** What was agreed on for what isn't paid yet, where its record only has the price that it has for everybody. */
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
