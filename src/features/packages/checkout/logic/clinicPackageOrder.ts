import type { PaymentOrder } from '@/features/payment/data/payments';

/** One of our own packages that was bought, paid or not. */
export interface ClinicPackageOrder {
  bookingId: string;
  packageId: string;
  patientId: string;
  name?: string;
  facilityId?: string;
  /** The address where samples are taken at home. */
  addressId?: string;
  /** The price from the booking or from the latest payment, in whole minor units. */
  amount?: number;
  /** How much the buyer saved by paying in the app, as reports write it. */
  promotion?: number;
  /** The buyer has chosen to pay at the clinic. */
  isPaidThere?: boolean;
  /** The payment that was created with the booking. */
  payment?: PaymentOrder;
}

/** How much the buyer saves by paying in the app. The prices are in whole minor units, the result isn't. */
export const getSavedAmount = (fullPrice = 0, due = fullPrice) => Math.max(fullPrice - due, 0) / 100;
