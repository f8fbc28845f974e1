/** A health package that a patient has bought from us. */
export interface PackageBooking {
  id: string;
  accountId: string;
  patientId: string;
  packageId: string;
  facilityId: string;
  /** The address at which samples are taken, for a package at home. */
  addressId?: string;
  bookedAt: number;
  /** Whether the patient has chosen to pay at the clinic. */
  isPaidThere: boolean;
  /** In minor units. */
  amount: number;
  /** The price for a payment in the app, if it differs from today's. */
  onlineAmount?: number;
  isCancelled?: true;
}

/** A package at one of the partner's facilities, or at the patient's home. */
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
