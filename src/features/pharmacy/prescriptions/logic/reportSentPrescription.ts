import { AnalyticEventRxHcCheckout, analyticsRxSent } from '@/base/analytics/events/prescriptionUpload';
import type { RxKind } from './draft';

interface SentPrescription extends NonNullable<Parameters<typeof analyticsRxSent>[0]> {
  /** The number of documents. */
  count: number;
}

/** Reports that a prescription was sent. For care at home, there are two reports. */
export function reportSentPrescription(kind: RxKind, prescription: SentPrescription) {
  if (kind === 'pharmacy') return analyticsRxSent(prescription);
  const { isInsured, areaAndCity, erxId, count } = prescription;
  const order = { txtAreaCity: areaAndCity, eRxNumber: erxId, countuploadDocuments: () => count };
  const payment = isInsured ? 'Insurance' : 'Self-Pay';
  AnalyticEventRxHcCheckout({ ...order, payment, isFromUploadHomecare: true });
  AnalyticEventRxHcCheckout({ ...order, payment: isInsured ? 'Insurance' : 'self pay' });
}
