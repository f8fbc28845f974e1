import { openSession, startApplication } from '../../../../../testing/application';
import { forgetPayments } from '../../../../../testing/paymentPage';
import { mainPaymentFor, savePayment } from '@/features/payment/data/openPayments';
import type { Payment, PaymentState } from '@/features/payment/shared/purchaseAdapter';
import { cancelLeftOrders } from './leftOrders';

const thing = { orderId: '710001', cartId: 'former', due: 15_000 };
const payment: Payment = {
  kind: 'order',
  id: thing.orderId,
  thing,
  order: { reference: 'its payment' },
  method: 'payviannewcards',
  state: 'left',
  since: Date.now(),
  begunAt: Date.now(),
};
const begunAnew = () => savePayment(thing.orderId, { ...payment, state: 'opened' });

let calledOff: string[];
let answer: () => Response;
beforeEach(async () => {
  await startApplication();
  await openSession('501000007');
  forgetPayments();
  calledOff = [];
  const real = globalThis.fetch;
  globalThis.fetch = async (address, init) => {
    if (String(address).includes('confirmation')) return answer();
    if (!String(address).includes('cancellations')) return real(address, init);
    calledOff.push(thing.orderId);
    return Response.json({ statusCode: '200', body: {} });
  };
});

const says = (body: object) => () => Response.json({ statusCode: '200', body });
const started = says({ transactionStatus: 'FAILED', niStatus: 'STARTED', order_status: 'PENDING' });
const unheardOf = () => Response.json({}, { status: 404 });

/** What becomes of each: whoever has seen its page may have paid there after all, and gets that money back. */
test.each<[string, PaymentState | undefined, Partial<Payment>, () => Response]>([
  ['whose page was left is', 'dropped', {}, started],
  ['whose page nobody has seen is', undefined, { state: 'new' }, unheardOf],
  [
    'that is to be paid at the door by now isn’t',
    'left',
    {},
    says({ niStatus: 'STARTED', order_status: 'SUCCESS' }),
  ],
  [
    'at whose payment a bank looks since another phone was there isn’t',
    'new',
    { state: 'new' },
    says({ transactionStatus: 'PENDING' }),
  ],
  ['that was paid on another phone isn’t', 'new', { state: 'new' }, says({ transactionStatus: 'SUCCESS' })],
  [
    'that somebody goes back to pay meanwhile isn’t',
    'opened',
    {},
    () => {
      begunAnew();
      return started();
    },
  ],
])('an order %s called off for the next one', async (_, becomes, more, service) => {
  answer = service;
  savePayment(thing.orderId, { ...payment, ...more });
  await cancelLeftOrders('next');
  expect(calledOff).toEqual(becomes === 'dropped' || !becomes ? [thing.orderId] : []);
  expect(mainPaymentFor('order', thing.orderId)?.state).toBe(becomes);
});
