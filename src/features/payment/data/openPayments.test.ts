import { openPaymentsPart, type OpenPayments } from './openPayments';

const payment = {
  kind: 'visit',
  id: '1',
  order: { id: '1' },
  paymentOrder: { reference: 'r-1' },
  state: 'left',
};

test('damaged stored payments are dropped, and in an unknown state anything may have happened', () => {
  const stored = {
    'visit r-1': payment,
    'visit r-2': { ...payment, state: 'renamed' },
    'visit r-3': { ...payment, paymentOrder: {} },
    'visit r-4': null,
  };
  expect(openPaymentsPart.restore!(stored as unknown as OpenPayments)).toEqual({
    'visit r-1': payment,
    'visit r-2': { ...payment, state: 'opened' },
  });
});
