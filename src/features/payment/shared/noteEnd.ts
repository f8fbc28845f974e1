import { ALERT_NATIVE } from '@/base/constants/app';
import { store } from '@/base/store/handle';
import { openDialog } from '@/base/store/slices/commonUI';
import { getLocalizedText } from '@/base/texts/text';
import type { PaymentEnd } from './purchase';

/** Says how a payment has ended that needs no page. `name` is what it was for. */
export function noteEnd(name: string, end: PaymentEnd['end']) {
  const message = getLocalizedText(end === 'returned' ? 'Payment.cameLate' : 'Payment.unseen');
  const acceptBtnText = getLocalizedText('Button.ok');
  store.dispatch(openDialog({ type: ALERT_NATIVE, title: name, message, acceptBtnText }));
}
