import { isRecord } from '@/base/helpers/json';
import { store } from '@/base/store/handle';
import { emptiedFor, type StatePart } from '@/base/store/parts';
import type { Payment, PaymentState } from '../shared/purchase';

/** By the kind and the id of the thing that is paid. A thing has one open payment at most. */
export type OpenPayments = Record<string, Payment>;

interface Remembered {
  name: string;
  payment: Payment;
}

const [REMEMBER, FORGET] = ['REMEMBER_PAYMENT', 'FORGET_PAYMENT'];

const isPayment = (payment: unknown) =>
  isRecord(payment) &&
  typeof payment.kind === 'string' &&
  isRecord(payment.thing) &&
  isRecord(payment.order) &&
  typeof payment.order.reference === 'string';

/** An unknown state, of a later version perhaps, is taken for one in which anything may have happened. */
const states: readonly PaymentState[] = [
  'new',
  'opened',
  'left',
  'asking',
  'reported',
  'atBank',
  'paid',
  'owed',
  'dropped',
];

/** Payments whose result isn't known for sure. Until it is, the same thing can't be charged again. */
export const openPaymentsPart: StatePart<OpenPayments> = {
  path: ['unsettledPayments'],
  initial: {},
  on: {
    [REMEMBER]: (payments, { payload }: { payload: Remembered }) => ({
      ...payments,
      [payload.name]: payload.payment,
    }),
    [FORGET]: (payments, { payload }: { payload: string }) =>
      Object.fromEntries(Object.entries(payments).filter(([name]) => name !== payload)),
  },
  leave: emptiedFor('account', {}),
  vital: true,
  isSealed: true,
  isShared: true,
  restore: payments =>
    Object.fromEntries(
      Object.entries(payments)
        .filter(([, payment]) => isPayment(payment))
        .map(([name, payment]) => [
          name,
          states.includes(payment.state) ? payment : { ...payment, state: 'opened' },
        ]),
    ),
};

declare module '@/base/store/state' {
  interface RootState {
    unsettledPayments: OpenPayments;
  }
}

export const nameOf = (kind: string, id: string) => `${kind} ${id}`;

export const paymentNamed = (
  { unsettledPayments }: { unsettledPayments: OpenPayments },
  kind: string,
  id: string,
): Payment | undefined => unsettledPayments[nameOf(kind, id)];
export const openPayments = () => Object.values(store.getState().unsettledPayments);
export const openPayment = (kind: string, id: string) => paymentNamed(store.getState(), kind, id);

export const rememberPayment = (id: string, payment: Payment) =>
  void store.dispatch({ type: REMEMBER, payload: { name: nameOf(payment.kind, id), payment } });
export const forgetPayment = (kind: string, id: string) =>
  void store.dispatch({ type: FORGET, payload: nameOf(kind, id) });

/** For a payment whose thing is called off. If its page was seen, money may still come, and then has to go back. */
export function dropPayment(id: string, payment: Payment) {
  if (payment.state === 'new') forgetPayment(payment.kind, id);
  else rememberPayment(id, { ...payment, state: 'dropped', since: Date.now() });
}
