import { AnalyticEventRxHcCheckout, analyticsRxSent } from '@/base/analytics/events/prescriptionUpload';
import type { RxKind } from './draft';

interface Sent extends NonNullable<Parameters<typeof analyticsRxSent>[0]> {
  /** How many documents there are. */
  count: number;
}

/** A prescription is on its way. Of care at home two reports are wanted. */
export function reportSent(kind: RxKind, sent: Sent) {
  if (kind === 'pharmacy') return analyticsRxSent(sent);
  const { isInsured, place, erxId, count } = sent;
  const order = { txtAreaCity: place, eRxNumber: erxId, countuploadDocuments: () => count };
  const payment = isInsured ? 'Insurance' : 'Self-Pay';
  AnalyticEventRxHcCheckout({ ...order, payment, isFromUploadHomecare: true });
  AnalyticEventRxHcCheckout({ ...order, payment: isInsured ? 'Insurance' : 'self pay' });
}
