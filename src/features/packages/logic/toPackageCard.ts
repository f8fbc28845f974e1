import type { HealthPackage } from '@/features/doctors/data/types';
import type { ClinicPackage } from '../data/types';

/** Converts a package into the record that cards show. */
export const toPackageCard = ({ packageId, ...offer }: ClinicPackage): HealthPackage => ({
  id: String(packageId),
  name: offer.name ?? '',
  price: offer.netPrice,
  discount: offer.savedAmount,
  countOfServicesListed: offer.packageContentSize,
  imageUrl: offer.imageMobile,
  isHomeSampleCollectionAllowed: offer.isHomeSampleCollectionAllowed,
  isPellioExclusive: offer.isPellioExclusive,
  hisSystemName: offer.hisSystemName,
  packageExpiryDate: offer.packageExpiryDate,
});
