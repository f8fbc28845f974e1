/** A package that somebody has bought from us, paid or not. */
export interface OwnPackage {
  bookingId: string;
  packageId: string;
  patientId: string;
  facilityId?: string;
  /** Whole minor units. */
  amount?: number;
  /** What one saves by paying in the application, as reports write it. */
  promotion?: number;
  /** It was booked to be paid there. */
  isPaidThere?: boolean;
}
