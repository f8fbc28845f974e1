import { ALERT_NATIVE } from '@/base/constants/app';
import { openDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import type { AlertKind } from './purchaseAdapter';

const texts = { refunded: 'Payment.cameLate', secondOrder: 'Payment.arrivedToo' } as const;

/**
 * Tells the buyer what has happened to a payment or an order, if that needs no screen. `name` is the name of the order.
 */
export function showPaymentAlert(name: string, kind: AlertKind) {
  const message = getLocalizedText(texts[kind as keyof typeof texts] ?? 'Payment.unseen');
  const acceptBtnText = getLocalizedText('Button.ok');
  store.dispatch(openDialog({ type: ALERT_NATIVE, title: name, message, acceptBtnText }));
}
