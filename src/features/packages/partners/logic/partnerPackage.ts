/** A package that somebody has booked at a partner's, paid or not. */
export interface PartnerPackage {
  bookingId: string;
  packageId: string;
  facilityId: string;
  /** Whole minor units. */
  amount?: number;
  /** It was booked to be paid at the visit. */
  isPaidThere: boolean;
}
