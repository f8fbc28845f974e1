import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { GA_LOG_EVENT_CHECKOUT, GA_LOG_EVENT_UPLOAD_RX } from '@/base/analytics/names/pharmacyEvents';
import { RX_PAGE } from '@/base/analytics/names/pharmacyNames';
import { getLocalizedText } from '@/base/texts/text';
import { defineComputedEvent, defineEvent } from '../eventTable';

// Care at home and the pharmacy share these steps, but report them differently.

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
const stepFields = { ...RX_PAGE, referrer_page: { from: 'referrer' } } as const;
const toAppAnalytics = { argumentNames, to: ['appAnalytics'] } as const;

export const analyticsRxStep1 = defineEvent(
  GA_LOG_EVENT_UPLOAD_RX.UPLOAD_RX_STEP_1,
  stepFields,
  toAppAnalytics,
);
export const analyticsRxStep2 = defineEvent(
  GA_LOG_EVENT_UPLOAD_RX.UPLOAD_RX_STEP_2,
  stepFields,
  toAppAnalytics,
);
export const analyticsRxHelp = defineEvent(
  GA_LOG_EVENT_UPLOAD_RX.INSTRUCTION_SCREEN,
  stepFields,
  toAppAnalytics,
);
/** The user has entered the number of a prescription, by which the pharmacy finds the prescription. */
export const analyticsRxNumberEntered = defineEvent(GA_LOG_EVENT_UPLOAD_RX.ERX_NUMBER, {}, toAppAnalytics);

const documentFields = { ...stepFields, document_type: { from: 'type' } } as const;
export const analyticsRxDocument = defineEvent(GA_LOG_EVENT_CHECKOUT.UPLOAD_DOCUMENTS, documentFields, {
  argumentNames: ['referrer', 'type'],
});
export const analyticsRxDocumentError = defineEvent(
  GA_LOG_EVENT_UPLOAD_RX.UPLOAD_DOCUMENTS_ERROR,
  { ...documentFields, error: { from: 'error' } },
  { ...toAppAnalytics, argumentNames: ['referrer', 'type', 'error'] },
);

/** Splits a text such as "area-city". Without a hyphen, the whole text is the city. */
function splitAreaAndCity(areaAndCity = '') {
  const hyphen = areaAndCity.indexOf('-');
  return {
    delivery_area: areaAndCity.slice(0, Math.max(hyphen, 0)),
    delivery_city: areaAndCity.slice(hyphen + 1),
  };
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
      ...splitAreaAndCity(order.txtAreaCity),
      rx_payment_method: order.payment,
      rx_number: order.eRxNumber || 'none',
      rx_document: order.countuploadDocuments?.() ?? 'none',
    };
  },
);

interface RxOrder {
  isInsured: boolean;
  /** Area and city, joined by a hyphen. */
  areaAndCity: string;
  erxId?: string;
  referrerPage?: string;
}

/** The prescription has been sent to the pharmacy. */
export const analyticsRxSent = defineComputedEvent(GA_LOG_EVENT_UPLOAD_RX.RX_CHECKOUT, (order: RxOrder) => ({
  ...RX_PAGE,
  ...splitAreaAndCity(order.areaAndCity),
  payment_method: order.isInsured ? 'Insurance' : 'self pay',
  rx_number: order.erxId || 'none',
  referrer_page: order.referrerPage,
}));

/** The user has added the documents for care at home. */
export const analyticsToUploadDocuments = defineEvent(GA_LOG_EVENT_CHECKOUT.UPLOAD_DOCUMENTS, {
  screen_name: homecarePage,
  page_type: homecarePage,
  product_type: { text: 'GAHomecare.purchaseType' },
});
