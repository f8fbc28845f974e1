import { mainPaymentFor, savePayment } from '@/features/payment/data/openPayments';
import type { Payment, PaymentState } from '@/features/payment/shared/purchaseAdapter';
import { openSession, startApplication } from '../../../../../testing/application';
import { forgetPayments } from '../../../../../testing/paymentPage';
import { cancelAbandonedOrders } from './abandonedOrders';

const taken = { lines: [], isRxOrder: false, isFlash: false };
const order = { orderId: '710001', cartId: 'former', due: 15_000, taken };
const payment: Payment = {
  kind: 'order',
  id: order.orderId,
  order,
  paymentOrder: { reference: 'its payment' },
  method: 'payviannewcards',
  state: 'left',
  since: Date.now(),
  begunAt: Date.now(),
};
const reopenPayment = () => savePayment(order.orderId, { ...payment, state: 'opened' });

/** The payment method in the order's record. */
let recordedMethod: string;
let cancelledIds: string[];
let answer: () => Response;
beforeEach(async () => {
  await startApplication();
  await openSession('501000007');
  forgetPayments();
  recordedMethod = 'CARD';
  cancelledIds = [];
  const realFetch = globalThis.fetch;
  globalThis.fetch = async (address, init) => {
    if (String(address).includes('confirmation')) return answer();
    if (String(address).includes(`orders/${order.orderId}`))
      return Response.json({ body: { orders: { payments: [{ method: recordedMethod, amount: 150 }] } } });
    if (!String(address).includes('cancellations')) return realFetch(address, init);
    cancelledIds.push(order.orderId);
    return Response.json({ statusCode: '200', body: {} });
  };
});

const answerWith = (body: object) => () => Response.json({ statusCode: '200', body });
const started = answerWith({ transactionStatus: 'FAILED', niStatus: 'STARTED', order_status: 'PENDING' });
const successful = answerWith({ niStatus: 'STARTED', order_status: 'SUCCESS' });
const notFound = () => Response.json({}, { status: 404 });

/**
 * The state of each payment afterwards. A dropped one is remembered: if the buyer has paid after all, the money is
 * refunded.
 */
test.each<[string, PaymentState | undefined, Partial<Payment>, () => Response]>([
  ['whose payment page was closed is', 'dropped', {}, started],
  [
    'whose payment hasn’t begun is',
    'dropped',
    {},
    answerWith({ transactionStatus: 'FAILED', order_status: 'PENDING_PAYMENT' }),
  ],
  ['whose payment page was never opened is', undefined, { state: 'new' }, notFound],
  ['that was changed to cash isn’t', 'left', {}, successful],
  [
    'that the shop called successful before it was paid is',
    'dropped',
    { order: { ...order, initialStatus: 'SUCCESS' } },
    successful,
  ],
  [
    'that was changed to cash, but has the same status as before, isn’t',
    'left',
    {},
    () => {
      recordedMethod = 'COD';
      return started();
    },
  ],
  [
    'whose payment from another phone is with a bank isn’t',
    'new',
    { state: 'new' },
    answerWith({ transactionStatus: 'PENDING' }),
  ],
  [
    'that was paid on another phone isn’t',
    'new',
    { state: 'new' },
    answerWith({ transactionStatus: 'SUCCESS' }),
  ],
  [
    'whose buyer returns to the payment page meanwhile isn’t',
    'opened',
    {},
    () => {
      reopenPayment();
      return started();
    },
  ],
])('before the next order, an order %s cancelled', async (_, expectedState, changes, getAnswer) => {
  answer = getAnswer;
  savePayment(order.orderId, { ...payment, ...changes });
  await cancelAbandonedOrders('next');
  expect(cancelledIds).toEqual(expectedState === 'dropped' || !expectedState ? [order.orderId] : []);
  expect(mainPaymentFor('order', order.orderId)?.state).toBe(expectedState);
});
