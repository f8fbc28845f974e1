/*
 * Checks which way of paying showPaymentPage takes when the chosen method is Apple Pay. Both
 * platform calls are mocked with different endings, 'done' for the sheet and 'left' for the page,
 * so the returned value shows which branch ran.
 */
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { initiateCardPayment } from '@/platform/payments';
import { initiateApplePay } from '@/platform/payments/applePay';
import { showPaymentPage } from './showPaymentPage';

jest.mock('@/platform/payments', () => ({ initiateCardPayment: jest.fn(async () => 'left') }));
jest.mock('@/platform/payments/applePay', () => ({ initiateApplePay: jest.fn(async () => 'done') }));

const merchant = { merchantIdentifier: 'merchant.pellio', merchantName: 'Pellio', countryCode: 'AE' };
const paymentChoice = { method: PAYMENT_OPTIONS.APPLE_PAY.key, merchant };
const payment = { href: 'https://pay.test' };

test('Apple Pay opens if the order has a link for it, and otherwise the payment page', async () => {
  const isOver = async () => false;
  const orderWithApplePay = { _links: { payment, applePay: { href: 'https://pay.test/apple' } } };
  expect(await showPaymentPage(orderWithApplePay, paymentChoice, isOver)).toBe('done');
  // Has to come before the second call, which does start the card payment.
  expect(initiateCardPayment).not.toHaveBeenCalled();
  // The choice still names Apple Pay, so only the missing link leads to the page.
  expect(await showPaymentPage({ _links: { payment } }, paymentChoice, isOver)).toBe('left');
  expect(initiateApplePay).toHaveBeenCalledTimes(1);
});
