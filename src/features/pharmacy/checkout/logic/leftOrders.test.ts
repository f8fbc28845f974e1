import { openSession, startApplication } from '../../../../../testing/application';
import { forgetPayments } from '../../../../../testing/paymentPage';
import { openPayment, rememberPayment } from '@/features/payment/data/openPayments';
import type { Payment } from '@/features/payment/shared/purchase';
import { cancelLeftOrders } from './leftOrders';

const thing = { orderId: '710001', cartId: 'former', due: 15_000 };
const payment: Payment = {
  kind: 'order',
  thing,
  order: { reference: 'its payment' },
  method: 'payviannewcards',
  isUnderway: false,
  begunAt: Date.now(),
};
const begunAnew = () => rememberPayment(thing.orderId, { ...payment, isUnderway: true });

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

test.each<[string, boolean, Partial<Payment>, () => Response]>([
  ['whose page was left is', true, {}, started],
  ['whose page nobody has seen is', true, { isNew: true }, unheardOf],
  [
    'that is to be paid at the door by now isn’t',
    false,
    {},
    says({ niStatus: 'STARTED', order_status: 'SUCCESS' }),
  ],
  [
    'at whose payment a bank looks since another phone was there isn’t',
    false,
    { isNew: true },
    says({ transactionStatus: 'PENDING' }),
  ],
  ['that was paid on another phone isn’t', false, { isNew: true }, says({ transactionStatus: 'SUCCESS' })],
  [
    'that somebody goes back to pay meanwhile isn’t',
    false,
    {},
    () => {
      begunAnew();
      return started();
    },
  ],
])('an order %s called off for the next one', async (_, isOff, more, service) => {
  answer = service;
  rememberPayment(thing.orderId, { ...payment, ...more });
  await cancelLeftOrders('next');
  expect(calledOff).toEqual(isOff ? [thing.orderId] : []);
  expect(!openPayment('order', thing.orderId)).toBe(isOff);
});
