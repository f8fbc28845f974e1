import { isRecord } from '@/base/helpers/json';
import { store } from '@/base/store/handle';
import { resetOnLeave, type StatePart } from '@/base/store/parts';
import { byImportance, isKnownState, type Payment } from '../shared/purchaseAdapter';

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
  leave: resetOnLeave('account', {}),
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
export const selectMainPayment = (state: Known, kind: string, id: string): Payment | undefined =>
  allFor(state, kind, id).filter(isOpen).sort(byImportance)[0];

const all = () => Object.values(store.getState().unsettledPayments);
export const allOpenPayments = () => all().filter(isOpen);
/** Payments that are over, and whose buyer hasn't read yet how they have ended. */
export const unreadResults = () => all().filter(payment => !isOpen(payment));

/** All payments for a thing, those that matter most first. */
export const openPaymentsFor = (kind: string, id: string) =>
  allFor(store.getState(), kind, id).filter(isOpen).sort(byImportance);
export const mainPaymentFor = (kind: string, id: string) => selectMainPayment(store.getState(), kind, id);
/** The same payment as it is by now; undefined once it is over. */
export const storedVersionOf = (payment: Payment): Payment | undefined =>
  store.getState().unsettledPayments[nameOf(payment)];

/** Remembers a payment as one for the thing with this id. */
export const savePayment = (id: string, payment: Omit<Payment, 'id'>) =>
  void store.dispatch({
    type: REMEMBER,
    payload: 'id' in payment && payment.id === id ? payment : { ...payment, id },
  });

/** For a payment that is over. Others for the same thing stay. */
export const removePayment = (payment: Payment) =>
  void store.dispatch({ type: FORGET, payload: nameOf(payment) });
/** For a thing that needs no payment any more. Only that it is paid is still news. */
export const removePaymentsFor = (kind: string, id: string) =>
  allFor(store.getState(), kind, id)
    .filter(payment => isOpen(payment) || payment.end !== 'paid')
    .forEach(removePayment);

/** For a thing whose buyer has read how it stands. */
export const removeUnreadResults = (kind: string, id: string) =>
  unreadResults()
    .filter(payment => payment.kind === kind && payment.id === id)
    .forEach(removePayment);

/** For a payment whose thing is called off. If its page was seen, money may still come, and then has to go back. */
export function markPaymentDropped(payment: Payment) {
  if (payment.state === 'new') removePayment(payment);
  else savePayment(payment.id, { ...payment, state: 'dropped', since: Date.now() });
}
