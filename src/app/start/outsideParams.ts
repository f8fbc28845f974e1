/*
 * Maps a route name to the adapter that turns params from outside pages into those that the screen
 * here takes. `convertParams` rewrites the params, while `getOtherRoute` can name another route,
 * or return `undefined` to stay with the requested one. The conversions themselves are in the
 * features, and this table only connects them with routes.
 */
import { registerParamAdapters, type ParamAdapters } from '@/base/navigation/paramAdapters';
import type { Routes } from '@/base/navigation/routes';
import { replaceSessionCookies } from '@/features/appointments/logic/replaceSessionCookies';
import { convertResultFlags } from '@/features/booking/checkout/logic/convertResultFlags';
import { normalizeBookingParams } from '@/features/booking/checkout/logic/normalizeBookingParams';
import type { CheckoutParams, ExpiredSlotParams } from '@/features/booking/checkout/logic/params';
import { toDoctorListParams, type DoctorListRequest } from '@/features/booking/logic/toDoctorListParams';
import { requireFirstStep } from '@/features/booking/programme/logic/requireFirstStep';
import type { RefusalMessage } from '@/features/booking/shared/bookingFailure';
import { toPackageConfirmationParams } from '@/features/packages/checkout/logic/toPackageConfirmationParams';
import { toPartnerCheckoutParams } from '@/features/packages/partners/logic/toPartnerCheckoutParams';
import { toPartnerConfirmationParams } from '@/features/packages/partners/logic/toPartnerConfirmationParams';
import { categoryAsFilter } from '@/features/pharmacy/logic/categoryAsFilter';
import { withCompleteOrder } from '@/features/pharmacy/orders/logic/completeOrder';
import { toTrackingParams } from '@/features/pharmacy/orders/logic/toTrackingParams';
import { toErxParams } from '@/features/pharmacy/prescriptions/logic/toErxParams';
import { toRxSentParams } from '@/features/pharmacy/prescriptions/logic/toRxSentParams';

/** The routes to which pages outside this repository pass other parameters than this app does. */
const paramAdapters: ParamAdapters = {
  BookingConfirmationScreen: { convertParams: convertResultFlags },
  CDMInstantGPCheckout: { convertParams: requireFirstStep },
  CancelMyOrder: { convertParams: withCompleteOrder },
  Cancellation: { convertParams: withCompleteOrder },
  DodCheckout: {
    // Without a patient and a price there is nothing to pay yet.
    getOtherRoute: ({ selectedProfile }: Partial<CheckoutParams>) =>
      selectedProfile ? undefined : 'InstantGP',
  },
  EpharmacySearchResult: { convertParams: categoryAsFilter },
  ExpiredSlotIntermediateScreen: {
    // An instant visit continues with another doctor, at another time.
    convertParams: (params: ExpiredSlotParams) =>
      params.isInstantGP ? params : normalizeBookingParams(params),
  },
  OrderTrackingDetails: { convertParams: toTrackingParams },
  PackageBookingConfirmation: { convertParams: toPartnerConfirmationParams },
  PackageOrderConfirmation: { convertParams: toPackageConfirmationParams },
  PackagesCheckoutScreen: { convertParams: toPartnerCheckoutParams },
  PrescriptionErx: { convertParams: toErxParams },
  QuickBookingCheckoutNewFlow: { convertParams: normalizeBookingParams },
  QuickBookingDoctorList: {
    // Two forms arrive here, told apart by the key `request` and not by its value. So `{ request:
    // null }` still counts as a request: it is converted as an empty one, and `errorObj` is added
    // after the spread, which lets it win over a field of the same name. Params without that key
    // are passed on as they are.
    convertParams: (
      params:
        | Routes['QuickBookingDoctorList']
        | { request: DoctorListRequest | null; errorObj?: RefusalMessage },
    ) =>
      'request' in params
        ? { ...toDoctorListParams(params.request ?? {}), errorObj: params.errorObj }
        : params,
  },
  ReturnOrder: { convertParams: withCompleteOrder },
  RxSuccessful: { convertParams: toRxSentParams },
  Webview: {
    convertParams: replaceSessionCookies,
    // Deliveries are tracked on a screen of their own.
    getOtherRoute: ({ from, item }: { from?: string; item?: object }) =>
      from === 'track' && item ? 'OrderTrackingDetails' : undefined,
  },
};

/**
 * Importing this module registers nothing; the table takes effect with this call.
 * `prepareForOutsidePages` makes it after the first screen, and a test that opens routes with
 * outside params has to make it first.
 */
export const acceptOutsideParams = () => registerParamAdapters(paramAdapters);
