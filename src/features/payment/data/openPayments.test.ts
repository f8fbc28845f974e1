import { openPaymentsPart, type OpenPayments } from './openPayments';

const payment = {
  kind: 'visit',
  id: '1',
  order: { id: '1' },
  paymentOrder: { reference: 'r-1' },
  state: 'left',
};

test('after a restart, damaged payments are dropped, and in an unknown state anything may have happened', () => {
  const stored = {
    'visit r-1': payment,
    'visit r-2': { ...payment, state: 'renamed' },
    'visit r-3': { ...payment, paymentOrder: {} },
    'visit r-4': null,
    'visit 5': { ...payment, id: 5, paymentOrder: { reference: 5 } },
  };
  expect(openPaymentsPart.restore!(stored as unknown as OpenPayments)).toEqual({
    'visit r-1': payment,
    'visit r-2': { ...payment, state: 'opened' },
    'visit 5': stored['visit 5'],
  });
});
