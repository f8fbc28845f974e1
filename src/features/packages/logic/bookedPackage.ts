import type { BookedPackageDetails } from '../data/types';

interface Booked {
  facilityName?: string;
  packageDetail?: { facilityName?: string; facilityContact?: string };
  isHomeSampleCollectionAllowed?: boolean;
  isPellioExclusive?: boolean;
}

/** The clinic of a booked package. */
export const getPackageDetails = (booked?: Booked) => ({
  name: booked?.facilityName || booked?.packageDetail?.facilityName,
  contact: booked?.packageDetail?.facilityContact,
});

/** A booked package with where its samples are taken at home. */
export const withAddress = ({ packageDetail, patientAddress }: BookedPackageDetails) =>
  packageDetail && { ...packageDetail, patientAddressId: patientAddress?.id };

/** A booked package whose samples are taken at home. */
export const homepackageEnabled = (booked?: Booked): boolean =>
  Boolean(booked?.isHomeSampleCollectionAllowed && booked.isPellioExclusive);

/** Nothing is saved, so the price stands alone. A package that says nothing of it isn't meant. */
export const shouldDisplayAEDPrice = (item?: { savedAmount?: number | null }): boolean =>
  item?.savedAmount === null || item?.savedAmount === 0;
