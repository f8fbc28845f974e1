import type { Routes } from '@/base/navigation/routes';
import { registerParamAdapters, type ParamAdapters } from '@/base/navigation/paramAdapters';
import { withOwnSession } from '@/features/appointments/logic/withOwnSession';
import { flagsAsEnd } from '@/features/booking/checkout/logic/flagsAsEnd';
import type { CheckoutParams, ExpiredSlotParams } from '@/features/booking/checkout/logic/params';
import { withPricedTime } from '@/features/booking/checkout/logic/withPricedTime';
import { fromListRequest, type ListRequest } from '@/features/booking/logic/fromListRequest';
import { fromFirstStep } from '@/features/booking/programme/logic/fromFirstStep';
import type { ToldRefusal } from '@/features/booking/shared/bookingFailure';
import { endOfPurchase } from '@/features/packages/checkout/logic/endOfPurchase';
import { choicesAsKeys } from '@/features/packages/partners/logic/choicesAsKeys';
import { endOfBooking } from '@/features/packages/partners/logic/endOfBooking';
import { categoryAsFilter } from '@/features/pharmacy/logic/categoryAsFilter';
import { deliveryToFollow } from '@/features/pharmacy/orders/logic/deliveryToFollow';
import { withWholeOrder } from '@/features/pharmacy/orders/logic/wholeOrder';
import { sentPrescription } from '@/features/pharmacy/prescriptions/logic/sentPrescription';
import { uploadedAsDraft } from '@/features/pharmacy/prescriptions/logic/uploadedAsDraft';

/** The routes to which pages outside this repository give other parameters than ours. */
const taking: ParamAdapters = {
  BookingConfirmationScreen: { takes: flagsAsEnd },
  CDMInstantGPCheckout: { takes: fromFirstStep },
  CancelMyOrder: { takes: withWholeOrder },
  Cancellation: { takes: withWholeOrder },
  DodCheckout: {
    // Without a patient and a price there is nothing to pay yet.
    instead: ({ selectedProfile }: Partial<CheckoutParams>) => (selectedProfile ? undefined : 'InstantGP'),
  },
  EpharmacySearchResult: { takes: categoryAsFilter },
  ExpiredSlotIntermediateScreen: {
    // An instant visit goes on with another doctor, at another time.
    takes: (given: ExpiredSlotParams) => (given.isInstantGP ? given : withPricedTime(given)),
  },
  OrderTrackingDetails: { takes: deliveryToFollow },
  PackageBookingConfirmation: { takes: endOfBooking },
  PackageOrderConfirmation: { takes: endOfPurchase },
  PackagesCheckoutScreen: { takes: choicesAsKeys },
  PrescriptionErx: { takes: uploadedAsDraft },
  QuickBookingCheckoutNewFlow: { takes: withPricedTime },
  QuickBookingDoctorList: {
    takes: (
      given: Routes['QuickBookingDoctorList'] | { request: ListRequest | null; errorObj?: ToldRefusal },
    ) => ('request' in given ? { ...fromListRequest(given.request ?? {}), errorObj: given.errorObj } : given),
  },
  ReturnOrder: { takes: withWholeOrder },
  RxSuccessful: { takes: sentPrescription },
  Webview: {
    takes: withOwnSession,
    // A delivery is followed on a page of its own.
    instead: ({ from, item }: { from?: string; item?: object }) =>
      from === 'track' && item ? 'OrderTrackingDetails' : undefined,
  },
};

export const declareGiven = () => registerParamAdapters(taking);
