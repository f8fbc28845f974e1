/** A health package that somebody has bought from us. */
export interface PackageBooking {
  id: string;
  accountId: string;
  patientId: string;
  packageId: string;
  facilityId: string;
  /** Where samples are taken at home. */
  addressId?: string;
  bookedAt: number;
  isPaidThere: boolean;
  /** In minor units. */
  amount: number;
  /** What it costs to pay in the application, where that isn't today's price. */
  onlineAmount?: number;
  isCancelled?: true;
}

/** A package at one of the partner's houses, or at somebody's home. */
export interface PartnerBooking {
  id: number;
  accountId: string;
  patientId: string;
  packageId: string;
  facilityId: string;
  slotId?: string;
  address: string;
  addressType?: string;
  gender?: string;
  bookedAt: number;
  paymentMode: string;
  /** In minor units. */
  amount: number;
  isCancelled?: true;
}
