import { resetOnLeave, type StatePart } from '@/base/store/parts';
import { store } from '@/base/store/store';

/** Values by the kind and id of an order. Amounts are in whole minor units. */
type ByOrder<Value> = Record<string, Value | undefined>;
type Amounts = ByOrder<number>;

const keyOf = (kind: string, id: string) => `${kind} ${id}`;

const [CHARGED, RETURNED, AGREED, DUE_AT_CLINIC] = [
  'PAYMENT_CHARGED',
  'PAYMENT_RETURNED',
  'PAYMENT_AGREED',
  'PAYMENT_AGREED_THERE',
];

const createPart = <Value>(name: string, actionType: string): StatePart<ByOrder<Value>> => ({
  path: [name],
  initial: {},
  on: { [actionType]: (values, { payload }: { payload: ByOrder<Value> }) => ({ ...values, ...payload }) },
  reset: resetOnLeave('account', {}),
  isSealed: true,
});

/**
 * The amounts that were charged, as far as this device knows; 0 if an order was cancelled before it was paid, or
 * everything was refunded. The server's record of the order may be out of date, or contain another price.
 */
export const chargesPart = createPart<number>('charges', CHARGED);
/** The amounts that were refunded. Days later the buyer can still read how much money is on its way. */
export const refundsPart = createPart<number>('returnedAmounts', RETURNED);
/**
 * The price agreed with this buyer for an order that isn't paid yet. The server's record only contains the general
 * price.
 */
export const agreedPricesPart = createPart<number>('agreedAmounts', AGREED);
/** Whether the buyer pays that price at the clinic. The server's record doesn't say so. */
export const dueAtClinicPart = createPart<boolean>('agreedThere', DUE_AT_CLINIC);

declare module '@/base/store/state' {
  interface RootState {
    charges: Amounts;
    returnedAmounts: Amounts;
    agreedAmounts: Amounts;
    agreedThere: ByOrder<boolean>;
  }
}

export const chargedAmount = ({ charges }: { charges: Amounts }, kind: string, id: string) =>
  charges[keyOf(kind, id)];
export const refundedAmount = ({ returnedAmounts }: { returnedAmounts: Amounts }, kind: string, id: string) =>
  returnedAmounts[keyOf(kind, id)];
export const agreedPriceFor = ({ agreedAmounts }: { agreedAmounts: Amounts }, kind: string, id: string) =>
  agreedAmounts[keyOf(kind, id)];
export const isDueAtClinic = ({ agreedThere }: { agreedThere: ByOrder<boolean> }, kind: string, id: string) =>
  agreedThere[keyOf(kind, id)] === true;

export const rememberCharge = (kind: string, id: string, minorUnits: number) =>
  void store.dispatch({ type: CHARGED, payload: { [keyOf(kind, id)]: minorUnits } });
/** For an order whose money is being refunded. */
export function rememberRefund(kind: string, id: string, minorUnits?: number) {
  const amount = chargedAmount(store.getState(), kind, id) || minorUnits;
  if (amount) store.dispatch({ type: RETURNED, payload: { [keyOf(kind, id)]: amount } });
  rememberCharge(kind, id, 0);
}
export function rememberAgreedPrice(kind: string, id: string, minorUnits?: number, isPaidAtClinic?: boolean) {
  const name = keyOf(kind, id);
  store.dispatch({ type: AGREED, payload: { [name]: minorUnits } });
  store.dispatch({ type: DUE_AT_CLINIC, payload: { [name]: isPaidAtClinic } });
}
