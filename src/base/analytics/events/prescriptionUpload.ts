import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { GA_LOG_EVENT_CHECKOUT, GA_LOG_EVENT_UPLOAD_RX } from '@/base/analytics/names/pharmacyEvents';
import { RX_PAGE } from '@/base/analytics/names/pharmacyNames';
import { getLocalizedText } from '@/base/texts/text';
import { defineComputedEvent, defineEvent } from '../eventTable';

// The care at home and the pharmacy share these steps, and each reports them in its own way.

const homecarePage = GA_EVENT_SCREEN_NAMES.HOMECARE_HOME;
const homecare = () => getLocalizedText('GAHomecare.purchaseType');

export const analyticsRequestConsulations = defineComputedEvent(
  GA_LOG_EVENT_UPLOAD_RX.REQUEST_CONSULTATION,
  (isHomecare?: boolean, referrerPage?: string) =>
    isHomecare
      ? { screen_name: homecarePage, product_type: homecare(), page_type: homecarePage }
      : { ...RX_PAGE, referrer_page: referrerPage },
);

const argumentNames = ['referrer'] as const;
const step = { ...RX_PAGE, referrer_page: { from: 'referrer' } } as const;
const toApp = { argumentNames, to: ['appAnalytics'] } as const;

export const analyticsRxStep1 = defineEvent(GA_LOG_EVENT_UPLOAD_RX.UPLOAD_RX_STEP_1, step, toApp);
export const analyticsRxStep2 = defineEvent(GA_LOG_EVENT_UPLOAD_RX.UPLOAD_RX_STEP_2, step, toApp);
export const analyticsRxHelp = defineEvent(GA_LOG_EVENT_UPLOAD_RX.INSTRUCTION_SCREEN, step, toApp);
/** It has a number, by which the pharmacy finds it. */
export const analyticsRxNumber = defineEvent(GA_LOG_EVENT_UPLOAD_RX.ERX_NUMBER, {}, toApp);

const uploaded = { ...step, document_type: { from: 'type' } } as const;
export const analyticsRxDocument = defineEvent(GA_LOG_EVENT_CHECKOUT.UPLOAD_DOCUMENTS, uploaded, {
  argumentNames: ['referrer', 'type'],
});
export const analyticsRxDocumentError = defineEvent(
  GA_LOG_EVENT_UPLOAD_RX.UPLOAD_DOCUMENTS_ERROR,
  { ...uploaded, error: { from: 'error' } },
  { ...toApp, argumentNames: ['referrer', 'type', 'error'] },
);

/** An area and its city, which a hyphen joins. Without one it is all the city. */
function partsOfPlace(place = '') {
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

export const AnalyticEventRxHcCheckout = defineComputedEvent(
  GA_LOG_EVENT_UPLOAD_RX.RX_CHECKOUT,
  (order: RxCheckout) => {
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
  },
);

interface RxOrder {
  isInsured: boolean;
  /** Area and city, joined by a hyphen. */
  place: string;
  erxId?: string;
  referrerPage?: string;
}

/** The pharmacy has it. */
export const analyticsRxSent = defineComputedEvent(GA_LOG_EVENT_UPLOAD_RX.RX_CHECKOUT, (order: RxOrder) => ({
  ...RX_PAGE,
  ...partsOfPlace(order.place),
  payment_method: order.isInsured ? 'Insurance' : 'self pay',
  rx_number: order.erxId || 'none',
  referrer_page: order.referrerPage,
}));

/** The documents for care at home are there. */
export const analyticsToUploadDocuments = defineEvent(GA_LOG_EVENT_CHECKOUT.UPLOAD_DOCUMENTS, {
  screen_name: homecarePage,
  page_type: homecarePage,
  product_type: { text: 'GAHomecare.purchaseType' },
});
