import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { GA_LOG_EVENT_CHECKOUT, GA_LOG_EVENT_UPLOAD_RX } from '@/base/analytics/names/pharmacyEvents';
import {
  GA_EVENT_PAGE_TYPE_EPHARMACY,
  GA_EVENT_SCREEN_NAMES_EPHARMACY,
  GA_LOG_EVENT_VELMO_CATEGORY,
} from '@/base/analytics/names/pharmacyNames';
import { getLocalizedText } from '@/base/texts/text';
import { eventBy, eventFrom } from '../eventTable';

// The care at home and the pharmacy share these steps, and each reports them in its own way.

const homecarePage = GA_EVENT_SCREEN_NAMES.HOMECARE_HOME;
const homecare = () => getLocalizedText('GAHomecare.purchaseType');

export const analyticsRequestConsulations = eventBy(
  GA_LOG_EVENT_UPLOAD_RX.REQUEST_CONSULTATION,
  (isHomecare?: boolean, referrerPage?: string) =>
    isHomecare
      ? { screen_name: homecarePage, product_type: homecare(), page_type: homecarePage }
      : {
          screen_name: GA_EVENT_SCREEN_NAMES_EPHARMACY.RX_UPLOAD,
          page_type: GA_EVENT_PAGE_TYPE_EPHARMACY.RX_PAGE,
          pellio_category: GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY,
          referrer_page: referrerPage,
        },
);

/** An area and its city, which a hyphen joins. Without one it is all the city. */
export function partsOfPlace(place = '') {
  const hyphen = place.indexOf('-');
  return { delivery_area: place.slice(0, Math.max(hyphen, 0)), delivery_city: place.slice(hyphen + 1) };
}

interface RxCheckout {
  payment?: string;
  /** Area and city, joined by a hyphen. */
  txtAreaCity?: string;
  eRxNumber?: string | null;
  isFromUploadHomecare?: boolean;
  countuploadDocuments?: () => number | undefined;
}

export const AnalyticEventRxHcCheckout = eventBy(GA_LOG_EVENT_UPLOAD_RX.RX_CHECKOUT, (order: RxCheckout) => {
  if (order.isFromUploadHomecare)
    return {
      screen_name: homecarePage,
      page_type: homecarePage,
      product_type: homecare(),
      payment_method: order.payment,
    };
  return {
    ...partsOfPlace(order.txtAreaCity),
    rx_payment_method: order.payment,
    rx_number: order.eRxNumber || 'none',
    rx_document: order.countuploadDocuments?.() ?? 'none',
  };
});

/** The documents for care at home are there. */
export const analyticsToUploadDocuments = eventFrom(GA_LOG_EVENT_CHECKOUT.UPLOAD_DOCUMENTS, {
  screen_name: homecarePage,
  page_type: homecarePage,
  product_type: { text: 'GAHomecare.purchaseType' },
});
