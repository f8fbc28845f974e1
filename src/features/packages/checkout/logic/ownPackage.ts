import type { PaymentOrder } from '@/features/payment/data/payments';

/** A package that somebody has bought from us, paid or not. */
export interface OwnPackage {
  bookingId: string;
  packageId: string;
  patientId: string;
  facilityId?: string;
  /** Where samples are taken at home. */
  addressId?: string;
  /** What its buyer pays, as the service has said with the booking or the last payment. Whole minor units. */
  amount?: number;
  /** What one saves by paying in the application, as reports write it. */
  promotion?: number;
  /** It was booked to be paid there. */
  isPaidThere?: boolean;
  /** The payment with which it came. */
  payment?: PaymentOrder;
}

/** What one saves by paying in the application, of prices in whole minor units. */
export const savedBy = (whole = 0, due = whole) => Math.max(whole - due, 0) / 100;
