import { isRecord } from '@/base/helpers/json';
import { store } from '@/base/store/handle';
import { emptiedFor, type StatePart } from '@/base/store/parts';
import { byImportance, isKnownState, type Payment } from '../shared/purchase';

/** By the kind of thing and the payment's own reference: a thing can have several payments. */
export type OpenPayments = Record<string, Payment>;

const [REMEMBER, FORGET] = ['REMEMBER_PAYMENT', 'FORGET_PAYMENT'];

const isPayment = (payment: unknown) =>
  isRecord(payment) &&
  typeof payment.kind === 'string' &&
  typeof payment.id === 'string' &&
  isRecord(payment.thing) &&
  isRecord(payment.order) &&
  typeof payment.order.reference === 'string';

/** Payments whose result isn't known for sure. Until it is, the same thing can't be charged again. */
export const openPaymentsPart: StatePart<OpenPayments> = {
  path: ['unsettledPayments'],
  initial: {},
  on: {
    [REMEMBER]: (payments, { payload }: { payload: Payment }) => ({
      ...payments,
      [nameOf(payload)]: payload,
    }),
    [FORGET]: (payments, { payload }: { payload: string }) =>
      Object.fromEntries(Object.entries(payments).filter(([name]) => name !== payload)),
  },
  leave: emptiedFor('account', {}),
  vital: true,
  isSealed: true,
  isShared: true,
  // An unknown state, of a later version perhaps, is taken for one in which anything may have happened.
  restore: payments =>
    Object.fromEntries(
      Object.entries(payments)
        .filter(([, payment]) => isPayment(payment))
        .map(([name, payment]) => [
          name,
          isKnownState(payment.state) ? payment : { ...payment, state: 'opened' },
        ]),
    ),
};

declare module '@/base/store/state' {
  interface RootState {
    unsettledPayments: OpenPayments;
  }
}

type Known = { unsettledPayments: OpenPayments };

const nameOf = ({ kind, order }: Pick<Payment, 'kind' | 'order'>) => `${kind} ${order.reference}`;

const allFor = ({ unsettledPayments }: Known, kind: string, id: string) =>
  Object.values(unsettledPayments).filter(payment => payment.kind === kind && payment.id === id);
const isOpen = ({ state }: Payment) => state !== 'unheard';

/** Of all payments for a thing the one that says most about its money. */
export const paymentNamed = (state: Known, kind: string, id: string): Payment | undefined =>
  allFor(state, kind, id).filter(isOpen).sort(byImportance)[0];

const all = () => Object.values(store.getState().unsettledPayments);
export const openPayments = () => all().filter(isOpen);
/** Payments that are over, and whose buyer hasn't read yet how they have ended. */
export const unheardPayments = () => all().filter(payment => !isOpen(payment));

/** All payments for a thing, those that matter most first. */
export const paymentsFor = (kind: string, id: string) =>
  allFor(store.getState(), kind, id).filter(isOpen).sort(byImportance);
export const openPayment = (kind: string, id: string) => paymentNamed(store.getState(), kind, id);
/** The same payment as it is by now; undefined once it is over. */
export const latestOf = (payment: Payment): Payment | undefined =>
  store.getState().unsettledPayments[nameOf(payment)];

/** Remembers a payment as one for the thing with this id. */
export const rememberPayment = (id: string, payment: Omit<Payment, 'id'>) =>
  void store.dispatch({
    type: REMEMBER,
    payload: 'id' in payment && payment.id === id ? payment : { ...payment, id },
  });

/** For a payment that is over. Others for the same thing stay. */
export const endPayment = (payment: Payment) =>
  void store.dispatch({ type: FORGET, payload: nameOf(payment) });
/** For a thing that needs no payment any more. Only that it is paid is still news. */
export const forgetPayment = (kind: string, id: string) =>
  allFor(store.getState(), kind, id)
    .filter(payment => isOpen(payment) || payment.end !== 'paid')
    .forEach(endPayment);

/** For a thing whose buyer has read how it stands. */
export const forgetNews = (kind: string, id: string) =>
  unheardPayments()
    .filter(payment => payment.kind === kind && payment.id === id)
    .forEach(endPayment);

/** For a payment whose thing is called off. If its page was seen, money may still come, and then has to go back. */
export function dropPayment(payment: Payment) {
  if (payment.state === 'new') endPayment(payment);
  else rememberPayment(payment.id, { ...payment, state: 'dropped', since: Date.now() });
}
