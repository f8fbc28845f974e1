import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { delay } from '@/base/helpers/promises';
import { bindToSession } from '@/base/helpers/sessionBound';
import { initiateCardPayment } from '@/platform/payments';
import { initiateApplePay } from '@/platform/payments/applePay';
import { closeHostedPage, showHostedPage } from '@/platform/payments/hostedPage';
import type { GatewayOrder, PageEnding } from '@/platform/payments/types';
import type { PaymentChoice } from '../shared/purchaseAdapter';

const BETWEEN_MS = 10_000;

/**
 * Shows the payment page, or Apple Pay's sheet where the order says how it is paid there. `isOver` says whether there is
 * nothing left to pay, for example because another phone has paid: then the page closes by itself.
 */
export async function showPaymentPage(
  order: GatewayOrder,
  { method, merchant, savedCard }: PaymentChoice,
  isOver: () => Promise<boolean>,
): Promise<PageEnding> {
  if (method === PAYMENT_OPTIONS.APPLE_PAY.key && order._links?.applePay?.href) {
    if (!merchant) return 'broken';
    const ending = await bindToSession(initiateApplePay(order, merchant));
    const { processing } = order._links ?? {};
    if (ending !== 'done' || !processing?.href) return ending;
    return bindToSession(showHostedPage({ ...order, _links: { payment: processing } }));
  }

  let isOpen = true;
  async function watch() {
    await delay(BETWEEN_MS);
    if (!isOpen) return;
    const isGone = await isOver();
    if (!isOpen) return;
    if (isGone) closeHostedPage();
    else await watch();
  }
  void watch();
  return bindToSession(savedCard ? showHostedPage(order) : initiateCardPayment(order)).finally(
    () => void (isOpen = false),
  );
}
