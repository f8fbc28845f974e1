import type { HealthPackage } from '@/features/doctors/data/types';
import type { ClinicPackage } from '../data/types';

/** A package as its card shows it. */
export const cardOf = ({ packageId, ...offer }: ClinicPackage): HealthPackage => ({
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
