/*
 * Translates the parameters that outside pages pass to a route into those that its screen reads.
 * The table is keyed by route name. An entry can convert the parameters, name another route to
 * open instead, or do both, as the one for Webview does. A route function that returns undefined
 * keeps the route that was asked for: a checkout with a selected profile stays where it is, and
 * one without goes to InstantGP. Nothing takes effect until the exported function has registered
 * the table.
 */
import type { Routes } from '@/base/navigation/routes';
import { registerParamAdapters, type ParamAdapters } from '@/base/navigation/paramAdapters';
import { withOwnSession } from '@/features/appointments/logic/withOwnSession';
import { convertResultFlags } from '@/features/booking/checkout/logic/convertResultFlags';
import type { CheckoutParams, ExpiredSlotParams } from '@/features/booking/checkout/logic/params';
import { normalizeBookingParams } from '@/features/booking/checkout/logic/normalizeBookingParams';
import { toDoctorListParams, type DoctorListRequest } from '@/features/booking/logic/toDoctorListParams';
import { requireFirstStep } from '@/features/booking/programme/logic/requireFirstStep';
import type { RefusalMessage } from '@/features/booking/shared/bookingFailure';
import { endOfPurchase } from '@/features/packages/checkout/logic/endOfPurchase';
import { choicesAsKeys } from '@/features/packages/partners/logic/choicesAsKeys';
import { endOfBooking } from '@/features/packages/partners/logic/endOfBooking';
import { categoryAsFilter } from '@/features/pharmacy/logic/categoryAsFilter';
import { toTrackingParams } from '@/features/pharmacy/orders/logic/toTrackingParams';
import { withCompleteOrder } from '@/features/pharmacy/orders/logic/completeOrder';
import { toRxSentParams } from '@/features/pharmacy/prescriptions/logic/toRxSentParams';
import { toErxParams } from '@/features/pharmacy/prescriptions/logic/toErxParams';

/** The routes to which pages outside this repository give other parameters than ours. */
const taking: ParamAdapters = {
  BookingConfirmationScreen: { convertParams: convertResultFlags },
  CDMInstantGPCheckout: { convertParams: requireFirstStep },
  CancelMyOrder: { convertParams: withCompleteOrder },
  Cancellation: { convertParams: withCompleteOrder },
  DodCheckout: {
    // Without a patient and a price there is nothing to pay yet.
    getOtherRoute: ({ selectedProfile }: Partial<CheckoutParams>) => (selectedProfile ? undefined : 'InstantGP'),
  },
  EpharmacySearchResult: { convertParams: categoryAsFilter },
  ExpiredSlotIntermediateScreen: {
    // An instant visit goes on with another doctor, at another time.
    convertParams: (given: ExpiredSlotParams) => (given.isInstantGP ? given : normalizeBookingParams(given)),
  },
  OrderTrackingDetails: { convertParams: toTrackingParams },
  PackageBookingConfirmation: { convertParams: endOfBooking },
  PackageOrderConfirmation: { convertParams: endOfPurchase },
  PackagesCheckoutScreen: { convertParams: choicesAsKeys },
  PrescriptionErx: { convertParams: toErxParams },
  QuickBookingCheckoutNewFlow: { convertParams: normalizeBookingParams },
  QuickBookingDoctorList: {
    // The test is for the key, not for its value. A call with request: null is therefore still
    // converted, starting from an empty request, while parameters without that key pass through
    // unchanged. The conversion builds a new object, so errorObj has to be added by hand, or the
    // message about a refused booking would be lost on the way to the list.
    convertParams: (
      given: Routes['QuickBookingDoctorList'] | { request: DoctorListRequest | null; errorObj?: RefusalMessage },
    ) => ('request' in given ? { ...toDoctorListParams(given.request ?? {}), errorObj: given.errorObj } : given),
  },
  ReturnOrder: { convertParams: withCompleteOrder },
  RxSuccessful: { convertParams: toRxSentParams },
  Webview: {
    convertParams: withOwnSession,
    // A delivery is followed on a page of its own.
    getOtherRoute: ({ from, item }: { from?: string; item?: object }) =>
      from === 'track' && item ? 'OrderTrackingDetails' : undefined,
  },
};

/**
 * Importing this module registers nothing. This has to be called before the first navigation that
 * relies on a conversion.
 */
export const declareGiven = () => registerParamAdapters(taking);
