import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { delay } from '@/base/helpers/promises';
import { bindToSession } from '@/base/helpers/sessionBound';
import { initiateCardPayment } from '@/platform/payments';
import { initiateApplePay } from '@/platform/payments/applePay';
import { closeHostedPage, showHostedPage } from '@/platform/payments/hostedPage';
import type { GatewayOrder, PaymentPageResult } from '@/platform/payments/types';
import type { PaymentChoice } from '../shared/purchaseAdapter';

const CHECK_INTERVAL_MS = 10_000;

/**
 * Shows the payment page, or Apple Pay's sheet if the order has a link for it. `isOver` says whether there is nothing
 * left to pay, for example because the buyer has paid on another phone: then the page closes by itself.
 */
export async function showPaymentPage(
  paymentOrder: GatewayOrder,
  { method, merchant, savedCard }: PaymentChoice,
  isOver: () => Promise<boolean>,
): Promise<PaymentPageResult> {
  if (method === PAYMENT_OPTIONS.APPLE_PAY.key && paymentOrder._links?.applePay?.href) {
    if (!merchant) return 'pageFailed';
    const ending = await bindToSession(initiateApplePay(paymentOrder, merchant));
    const { processing } = paymentOrder._links ?? {};
    if (ending !== 'done' || !processing?.href) return ending;
    return bindToSession(showHostedPage({ ...paymentOrder, _links: { payment: processing } }));
  }

  let isOpen = true;
  async function closeWhenOver() {
    await delay(CHECK_INTERVAL_MS);
    if (!isOpen) return;
    const isOverNow = await isOver();
    if (!isOpen) return;
    if (isOverNow) closeHostedPage();
    else await closeWhenOver();
  }
  void closeWhenOver();
  return bindToSession(savedCard ? showHostedPage(paymentOrder) : initiateCardPayment(paymentOrder)).finally(
    () => void (isOpen = false),
  );
}
