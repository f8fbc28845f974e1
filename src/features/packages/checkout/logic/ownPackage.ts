/** A package that somebody has bought from us, paid or not. */
export interface OwnPackage {
  bookingId: string;
  packageId: string;
  patientId: string;
  facilityId?: string;
  /** Whole minor units. */
  amount?: number;
  /** It was booked to be paid there. */
  isPaidThere?: boolean;
}
