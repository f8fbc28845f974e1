/*
 * Runs payFor against hand-made adapters and checks two ways in which it ends before a payment
 * page is shown. The first table lets createPayment reject, and follows the error through
 * openPayment into the result. The second lets the buyer be away from the checkout, and looks at
 * what is left in the payment store. The rows share that store under the kind "visit" and the id
 * "1", so leftovers of one row would change the path of the next.
 */
import { PAYMENT_OPTIONS, PAYMENT_STATUS } from '@/base/constants/payments';
import { startApplication } from '../../../../testing/application';
import { removePaymentsFor, openPaymentsFor, savePayment } from '../data/openPayments';
import { toPayment } from '../logic/existingPayments';
import { payFor } from './payFor';
import type { PurchaseAdapter } from './purchaseAdapter';

beforeAll(startApplication);

const choice = { method: PAYMENT_OPTIONS.PAY_VIA_NEW_CARD.key };

test.each([
  ['a refusal with a reason', 400, { message: 'This card has expired.' }, true],
  // Without a reason the buyer reads that nothing was charged.
  ['a refusal without a reason', 400, {}, false],
  ['the message of a service that is out of order', 503, { message: 'Service unavailable' }, false],
])(
  'if a payment can’t be opened, the buyer is told the reason, but not an internal error: %s',
  async (_, errorCode, data, isTold) => {
    // The 503 has a message too, but getRefusal drops it as a transient error, so only the first
    // row keeps its refusal.
    const error = { errorCode, data };
    const adapter = {
      kind: 'visit',
      idOf: () => '1',
      amountOf: () => 100,
      fetchStatus: async (order: object) => ({ order, isPaid: false, isCancelled: false }),
      createPayment: () => Promise.reject(error),
    };
    const end = await payFor(
      adapter as unknown as PurchaseAdapter,
      {},
      { paymentChoice: choice, isCheckoutFocused: () => true },
    );
    // toEqual treats a missing refusal like an undefined one.
    expect(end).toEqual({ end: 'pageFailed', refusal: isTold ? error : undefined });
  },
);

test.each([
  ['is stored, to be checked later', undefined, 'left'],
  ['stays as it was', 'new', 'new'],
] as const)(
  'no payment page opens while the buyer is on another page: the payment %s',
  async (_, before, after) => {
    // The payment is only started. If it counted as paid, payOnline would skip the focus check and
    // settle it.
    const paymentOrder = {
      reference: 'r',
      amount: { value: 100, currencyCode: 'AED' },
      _links: { payment: { href: 'https://pay' } },
      _embedded: { payment: [{ state: PAYMENT_STATUS.STARTED }] },
    };
    const adapter = {
      kind: 'visit',
      idOf: () => '1',
      amountOf: () => 100,
      fetchStatus: async (order: object) => ({ order, isPaid: false, isCancelled: false }),
      createPayment: async () => paymentOrder,
      fetchPaymentStatus: async () => paymentOrder,
    } as unknown as PurchaseAdapter;
    removePaymentsFor('visit', '1');
    // With a stored payment payOnline has one to reuse, and it saves "left" only for a payment
    // that it has just opened. So "new" has to survive.
    if (before) savePayment('1', { ...toPayment(adapter, {}, choice, paymentOrder as never), state: before });
    expect(await payFor(adapter, {}, { paymentChoice: choice, isCheckoutFocused: () => false })).toEqual({
      end: 'left',
    });
    expect(openPaymentsFor('visit', '1')).toMatchObject([{ paymentOrder: { reference: 'r' }, state: after }]);
    removePaymentsFor('visit', '1');
  },
);
