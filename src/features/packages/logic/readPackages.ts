import { ask } from '@/server/network/wrapper';
import {
  getCmsPackageList,
  getPackageAmountList,
  type ContentPackage,
  type PackagePrice,
} from '../data/packages';
import type { HealthPackage } from '@/features/doctors/data/types';

/** A package with today's price. What the price service doesn't say of it stays as the editor has written it. */
export const priced = (own: ContentPackage, today?: PackagePrice): HealthPackage => ({
  id: String(own.id),
  name: own.packageName ?? '',
  imageUrl: own.clinicPackageImages?.imageMobile?.url,
  countOfServicesListed: own.servicesListed?.length,
  price: Number(today?.amount) || own.netPrice,
  discount: own.amountSaved,
  packageExpiryDate: today?.packageExpiryDate ?? own.packageExpiryDate,
  isPellioExclusive: today?.isPellioExclusive === true || own.isPellioExclusive === true,
  isHomeSampleCollectionAllowed: today?.isHomeSampleCollectionAllowed,
});

/** The packages that an editor has put together. Nobody sees them without their prices. */
export async function readPackages(sourceId: string): Promise<HealthPackage[]> {
  const packages = await ask(getCmsPackageList, { params: { id: sourceId } });
  if (!packages.length) return [];
  const prices = await ask(getPackageAmountList, { params: { PackageIds: sourceId } });
  if (!prices.length) return [];
  return packages.map(own =>
    priced(
      own,
      prices.find(({ packageId }) => String(packageId) === String(own.id)),
    ),
  );
}
