import type { Appointment } from 'fhir/r4';
import { store } from '@/base/store/handle';
import { emptiedFor, type StatePart } from '@/base/store/parts';
import type { PaymentOrder } from '@/features/payment/data/payments';
import type { BookingParams } from '../logic/params';

/** A payment whose end isn't known for sure. Until it is, nothing else is charged for its appointment. */
export interface UnsettledPayment {
  order: Pick<PaymentOrder, 'reference' | '_links'>;
  appointment: Appointment;
  /** The way to pay, and the saved card, by the end of its number. */
  method: string;
  card?: string;
  /** Its person hasn't heard yet how it ended: the next start of the application goes on with it. */
  isUnderway: boolean;
  booking: BookingParams;
}

/** By appointment. */
type UnsettledPayments = Record<string, UnsettledPayment>;

const [REMEMBER, FORGET] = ['REMEMBER_PAYMENT', 'FORGET_PAYMENT'];

export const unsettledPaymentsPart: StatePart<UnsettledPayments> = {
  path: ['unsettledPayments'],
  initial: {},
  on: {
    [REMEMBER]: (payments, { payload }) => ({ ...payments, [payload.appointment.id]: payload }),
    [FORGET]: (payments, { payload }) =>
      Object.fromEntries(Object.entries(payments).filter(([id]) => id !== payload)),
  },
  leave: emptiedFor('account', {}),
  vital: true,
};

declare module '@/base/store/state' {
  interface RootState {
    unsettledPayments: UnsettledPayments;
  }
}

export const unsettledPayment = (appointmentId: string): UnsettledPayment | undefined =>
  store.getState().unsettledPayments[appointmentId];

export const rememberPayment = (payload: UnsettledPayment) =>
  void store.dispatch({ type: REMEMBER, payload });
export const forgetPayment = (payload: string) => void store.dispatch({ type: FORGET, payload });
