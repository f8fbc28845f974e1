/** The tabs in the patient's list of packages. */
export const PACKAGE_TYPE = { AT_CLINIC: 'atClinic', AT_HOME: 'atHome' } as const;

/** Packages of this hospital system are sold and paid at the hospital. */
export const PACKAGE_HIS_SYSTEM_NAME = { TAVRIN: 'Tavrin' } as const;

/** @public The states of a booked package. */
export const PackageStatuses = {
  RESERVED: 'RESERVED',
  CONFIRMED: 'CONFIRMED',
  CANCELLED: 'CANCELLED',
} as const;

/** @public How the payment of a package has ended. */
export const PackageBookingPaymentStatuses = {
  SUCCESS: 'SUCCESS',
  FAILED: 'FAILED',
  PAY_AT_CLINIC: 'PAY_AT_CLINIC',
} as const;
