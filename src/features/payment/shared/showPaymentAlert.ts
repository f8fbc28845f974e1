import { ALERT_NATIVE } from '@/base/constants/app';
import { store } from '@/base/store/handle';
import { openDialog } from '@/base/store/slices/commonUI';
import { getLocalizedText } from '@/base/texts/text';
import type { AlertKind } from './purchaseAdapter';

const texts = { returned: 'Payment.cameLate', arrived: 'Payment.arrivedToo' } as const;

/** Says what has become of a payment or an order, where that needs no page. `name` is what it was for. */
export function showPaymentAlert(name: string, end: AlertKind) {
  const message = getLocalizedText(texts[end as keyof typeof texts] ?? 'Payment.unseen');
  const acceptBtnText = getLocalizedText('Button.ok');
  store.dispatch(openDialog({ type: ALERT_NATIVE, title: name, message, acceptBtnText }));
}
