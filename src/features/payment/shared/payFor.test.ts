import { startApplication } from '../../../../testing/application';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { payFor } from './payFor';
import type { Purchase } from './purchase';

beforeAll(startApplication);

const way = { method: PAYMENT_OPTIONS.PAY_VIA_NEW_CARD.key };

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
    look: async (thing: object) => ({ thing, isPaid: false, isCancelled: false }),
    order: () => Promise.reject(error),
  };
  const end = await payFor(row as unknown as Purchase, {}, { way });
  expect(end).toEqual({ end: 'broken', refusal: isTold ? error : undefined });
});
