import { store } from '@/base/store/handle';
import { resetOnLeave, type StatePart } from '@/base/store/parts';

/** What is known of things, by their kind and id. Amounts are in whole minor units. */
type Known<Value> = Record<string, Value | undefined>;
type Amounts = Known<number>;

const nameOf = (kind: string, id: string) => `${kind} ${id}`;

const [CHARGED, RETURNED, AGREED, AGREED_THERE] = [
  'PAYMENT_CHARGED',
  'PAYMENT_RETURNED',
  'PAYMENT_AGREED',
  'PAYMENT_AGREED_THERE',
];

const knownAt = <Value>(name: string, told: string): StatePart<Known<Value>> => ({
  path: [name],
  initial: {},
  on: { [told]: (known, { payload }: { payload: Known<Value> }) => ({ ...known, ...payload }) },
  leave: resetOnLeave('account', {}),
  isSealed: true,
});

/**
 * What has been charged, as far as this device knows; 0 when something was cancelled before it was paid, or all has gone
 * back. The server's record of the thing may be behind, or name another price.
 */
export const chargesPart = knownAt<number>('charges', CHARGED);
/** What has gone back. Its buyer may read days later how much is on its way. */
export const returnedPart = knownAt<number>('returnedAmounts', RETURNED);
/** The price agreed with this buyer for a thing that isn't paid yet. Its record only names the general price. */
export const agreedPart = knownAt<number>('agreedAmounts', AGREED);
/** Whether its buyer pays that price at the clinic. The record doesn't say it. */
export const agreedTherePart = knownAt<boolean>('agreedThere', AGREED_THERE);

declare module '@/base/store/state' {
  interface RootState {
    charges: Amounts;
    returnedAmounts: Amounts;
    agreedAmounts: Amounts;
    agreedThere: Known<boolean>;
  }
}

export const chargedAmount = ({ charges }: { charges: Amounts }, kind: string, id: string) =>
  charges[nameOf(kind, id)];
export const refundedAmount = ({ returnedAmounts }: { returnedAmounts: Amounts }, kind: string, id: string) =>
  returnedAmounts[nameOf(kind, id)];
export const agreedPriceFor = ({ agreedAmounts }: { agreedAmounts: Amounts }, kind: string, id: string) =>
  agreedAmounts[nameOf(kind, id)];
export const isDueAtClinic = ({ agreedThere }: { agreedThere: Known<boolean> }, kind: string, id: string) =>
  agreedThere[nameOf(kind, id)] === true;

export const rememberCharge = (kind: string, id: string, minorUnits: number) =>
  void store.dispatch({ type: CHARGED, payload: { [nameOf(kind, id)]: minorUnits } });
/** For a thing whose money is on its way back. */
export function rememberRefund(kind: string, id: string, minorUnits?: number) {
  const amount = chargedAmount(store.getState(), kind, id) || minorUnits;
  if (amount) store.dispatch({ type: RETURNED, payload: { [nameOf(kind, id)]: amount } });
  rememberCharge(kind, id, 0);
}
export function rememberAgreedPrice(kind: string, id: string, minorUnits?: number, isPaidThere?: boolean) {
  const name = nameOf(kind, id);
  store.dispatch({ type: AGREED, payload: { [name]: minorUnits } });
  store.dispatch({ type: AGREED_THERE, payload: { [name]: isPaidThere } });
}
