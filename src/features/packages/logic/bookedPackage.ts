import type { BookedPackageDetails } from '../data/types';

/**
 * The screens that show the card of a booked package.
 *
 * @public
 */
export const SCREEN_FROM = {
  PACKAGE_DETAILS: 'PACKAGE_DETAILS',
  PACKAGE_CONFIRMATION: 'PACKAGE_CONFIRMATION',
} as const;

/** @public */
export const IS_FROM_PACKAGE_DETAILS = (screen?: string) =>
  Object.values<string | undefined>(SCREEN_FROM).includes(screen);

interface PackageBooking {
  facilityName?: string;
  packageDetail?: { facilityName?: string; facilityContact?: string };
  isHomeSampleCollectionAllowed?: boolean;
  isPellioExclusive?: boolean;
}

/** The clinic of a booked package. */
export const getPackageDetails = (booked?: PackageBooking) => ({
  name: booked?.facilityName || booked?.packageDetail?.facilityName,
  contact: booked?.packageDetail?.facilityContact,
});

/** The record of a booked package, with the id of the address at which samples are taken. */
export const withAddress = ({ packageDetail, patientAddress }: BookedPackageDetails) =>
  packageDetail && { ...packageDetail, patientAddressId: patientAddress?.id };

/** A booked package whose samples are taken at home. */
export const homepackageEnabled = (booked?: PackageBooking): boolean =>
  Boolean(booked?.isHomeSampleCollectionAllowed && booked.isPellioExclusive);

/**
 * Whether to show the price without a discount. False for a package whose record doesn't mention a discount.
 *
 * @public
 */
export const shouldDisplayAEDPrice = (item?: { savedAmount?: number | null }): boolean =>
  item?.savedAmount === null || item?.savedAmount === 0;
