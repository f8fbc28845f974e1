import { createEvent } from '@/base/analytics/events';
import { AnalyticEventRxHcCheckout, partsOfPlace } from '@/base/analytics/events/prescriptionUpload';
import { GA_LOG_EVENT_UPLOAD_RX } from '@/base/analytics/names/pharmacyEvents';
import type { RxKind } from './draft';
import { common } from './reports';

interface Sent {
  isInsured: boolean;
  /** The area and the city to which it goes. */
  place: string;
  erxId?: string;
  /** How many documents there are. */
  count: number;
  referrerPage?: string;
}

/** Reports that a prescription was sent. Care at home has two events for it. */
export function reportSent(kind: RxKind, { isInsured, place, erxId, count, referrerPage }: Sent) {
  if (kind === 'homecare') {
    const order = { txtAreaCity: place, eRxNumber: erxId, countuploadDocuments: () => count };
    const payment = isInsured ? 'Insurance' : 'Self-Pay';
    AnalyticEventRxHcCheckout({ ...order, payment, isFromUploadHomecare: true });
    return AnalyticEventRxHcCheckout({ ...order, payment: isInsured ? 'Insurance' : 'self pay' });
  }
  void createEvent(GA_LOG_EVENT_UPLOAD_RX.RX_CHECKOUT, {
    ...common,
    ...partsOfPlace(place),
    payment_method: isInsured ? 'Insurance' : 'self pay',
    rx_number: erxId || 'none',
    referrer_page: referrerPage,
  });
}
