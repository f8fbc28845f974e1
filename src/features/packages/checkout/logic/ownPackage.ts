import type { PaymentOrder } from '@/features/payment/data/payments';

/** A package that somebody has bought from us, paid or not. */
export interface OwnPackage {
  bookingId: string;
  packageId: string;
  patientId: string;
  name?: string;
  facilityId?: string;
  /** Where samples are taken at home. */
  addressId?: string;
  /** The price from the booking or from the latest payment, in whole minor units. */
  amount?: number;
  /** What one saves by paying in the application, as reports write it. */
  promotion?: number;
  /** The package was booked to be paid at the clinic. */
  isPaidThere?: boolean;
  /** The payment that was opened with the booking. */
  payment?: PaymentOrder;
}

/** What one saves by paying in the application, of prices in whole minor units. */
export const savedBy = (whole = 0, due = whole) => Math.max(whole - due, 0) / 100;
