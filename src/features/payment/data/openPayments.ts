import { isSameId } from '@/base/helpers/ids';
import { isRecord } from '@/base/helpers/json';
import { resetOnLeave, type StatePart } from '@/base/store/parts';
import { store } from '@/base/store/store';
import { byImportance, isKnownState, type Payment } from '../shared/purchaseAdapter';

/** The payments by their order's kind and their own reference: an order can have several payments. */
export type OpenPayments = Record<string, Payment>;

const [REMEMBER, FORGET] = ['REMEMBER_PAYMENT', 'FORGET_PAYMENT'];

const isId = (value: unknown) => typeof value === 'string' || typeof value === 'number';

const isPayment = (payment: unknown) =>
  isRecord(payment) &&
  typeof payment.kind === 'string' &&
  isId(payment.id) &&
  isRecord(payment.order) &&
  isRecord(payment.paymentOrder) &&
  isId(payment.paymentOrder.reference);

/** Payments whose result isn't known for sure. Until it is, the same order can't be charged again. */
export const openPaymentsPart: StatePart<OpenPayments> = {
  path: ['unsettledPayments'],
  initial: {},
  on: {
    [REMEMBER]: (payments, { payload }: { payload: Payment }) => ({
      ...payments,
      [keyOf(payload)]: payload,
    }),
    [FORGET]: (payments, { payload }: { payload: string }) =>
      Object.fromEntries(Object.entries(payments).filter(([name]) => name !== payload)),
  },
  reset: resetOnLeave('account', {}),
  vital: true,
  isSealed: true,
  isShared: true,
  // An unknown state may come from a later version of the app. It is replaced by the state in which anything may have
  // happened.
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

type PaymentsState = { unsettledPayments: OpenPayments };

const keyOf = ({ kind, paymentOrder }: Pick<Payment, 'kind' | 'paymentOrder'>) =>
  `${kind} ${paymentOrder.reference}`;

const allPaymentsFor = ({ unsettledPayments }: PaymentsState, kind: string, id: string) =>
  Object.values(unsettledPayments).filter(payment => payment.kind === kind && isSameId(payment.id, id));
const isOpen = ({ state }: Payment) => state !== 'ended';

/** The payment that says most about an order's money. */
export const selectMainPayment = (state: PaymentsState, kind: string, id: string): Payment | undefined =>
  allPaymentsFor(state, kind, id).filter(isOpen).sort(byImportance)[0];

const allPayments = () => Object.values(store.getState().unsettledPayments);
export const allOpenPayments = () => allPayments().filter(isOpen);
/** Payments that are over, and whose result the buyer hasn't read yet. */
export const unreadResults = () => allPayments().filter(payment => !isOpen(payment));

/** All open payments for an order, the most important ones first. */
export const openPaymentsFor = (kind: string, id: string) =>
  allPaymentsFor(store.getState(), kind, id).filter(isOpen).sort(byImportance);
export const mainPaymentFor = (kind: string, id: string) => selectMainPayment(store.getState(), kind, id);
/** The latest version of the same payment; undefined once the payment is over. */
export const storedVersionOf = (payment: Payment): Payment | undefined =>
  store.getState().unsettledPayments[keyOf(payment)];

/** Stores a payment for the order with this id. */
export const savePayment = (id: string, payment: Omit<Payment, 'id'>) =>
  void store.dispatch({
    type: REMEMBER,
    payload: 'id' in payment && payment.id === id ? payment : { ...payment, id },
  });

/** For a payment that is over. Other payments for the same order stay. */
export const removePayment = (payment: Payment) =>
  void store.dispatch({ type: FORGET, payload: keyOf(payment) });
/** For an order that needs no payment any more. Only the unread result "paid" stays, since it is still news. */
export const removePaymentsFor = (kind: string, id: string) =>
  allPaymentsFor(store.getState(), kind, id)
    .filter(payment => isOpen(payment) || payment.end !== 'paid')
    .forEach(removePayment);

/** For an order whose current state the buyer has read. */
export const removeUnreadResults = (kind: string, id: string) =>
  unreadResults()
    .filter(payment => payment.kind === kind && isSameId(payment.id, id))
    .forEach(removePayment);

/**
 * For a payment whose order was cancelled. If the buyer has seen the payment page, money may still be taken, and then
 * has to be refunded.
 */
export function markPaymentDropped(payment: Payment) {
  if (payment.state === 'new') removePayment(payment);
  else savePayment(payment.id, { ...payment, state: 'dropped', since: Date.now() });
}
