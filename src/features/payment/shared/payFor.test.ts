import { startApplication } from '../../../../testing/application';
import { PAYMENT_OPTIONS, PAYMENT_STATUS } from '@/base/constants/payments';
import { removePaymentsFor, openPaymentsFor, savePayment } from '../data/openPayments';
import { toPayment } from '../logic/existingPayments';
import { payFor } from './payFor';
import type { PurchaseAdapter } from './purchaseAdapter';

beforeAll(startApplication);

const choice = { method: PAYMENT_OPTIONS.PAY_VIA_NEW_CARD.key };

test.each([
  ['a refusal with a reason', 400, { message: 'This card has expired.' }, true],
  // Without one its buyer reads that nothing was charged.
  ['a refusal without a word', 400, {}, false],
  ['what a service says that is out of order', 503, { message: 'Service unavailable' }, false],
])('of a payment that can’t be opened its buyer is told why: %s', async (_, errorCode, data, isTold) => {
  const error = { errorCode, data };
  const row = {
    kind: 'thing',
    idOf: () => '1',
    amountOf: () => 100,
    fetchStatus: async (thing: object) => ({ thing, isPaid: false, isCancelled: false }),
    createPayment: () => Promise.reject(error),
  };
  const end = await payFor(
    row as unknown as PurchaseAdapter,
    {},
    { way: choice, isCheckoutFocused: () => true },
  );
  expect(end).toEqual({ end: 'broken', refusal: isTold ? error : undefined });
});

test.each([
  ['is remembered, to be asked about', undefined, 'left'],
  ['stays as it was', 'new', 'new'],
] as const)('no payment page opens over another page: the payment %s', async (_, before, after) => {
  const order = {
    reference: 'r',
    amount: { value: 100, currencyCode: 'AED' },
    _links: { payment: { href: 'https://pay' } },
    _embedded: { payment: [{ state: PAYMENT_STATUS.STARTED }] },
  };
  const row = {
    kind: 'thing',
    idOf: () => '1',
    amountOf: () => 100,
    fetchStatus: async (thing: object) => ({ thing, isPaid: false, isCancelled: false }),
    createPayment: async () => order,
    fetchPaymentStatus: async () => order,
  } as unknown as PurchaseAdapter;
  removePaymentsFor('thing', '1');
  if (before) savePayment('1', { ...toPayment(row, {}, choice, order as never), state: before });
  expect(await payFor(row, {}, { way: choice, isCheckoutFocused: () => false })).toEqual({ end: 'left' });
  expect(openPaymentsFor('thing', '1')).toMatchObject([{ order: { reference: 'r' }, state: after }]);
  removePaymentsFor('thing', '1');
});
