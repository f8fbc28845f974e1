import type { HealthPackage } from '@/features/doctors/data/types';
import { sendRequest } from '@/server/network/sendRequest';
import {
  getAllActivePackages,
  getCmsPackageList,
  getFacilityPackage,
  getPackageAmountList,
  getRelatedPackages,
  type ContentPackage,
  type PackagePrice,
} from '../data/packages';
import { toPackageCard } from './toPackageCard';

/**
 * Which packages to read: those of an editor's list, of one clinic, or similar to another package. Without a field, all
 * packages.
 */
export interface PackageSource {
  sourceId?: string;
  facilityId?: string;
  relatedTo?: string;
  category?: string;
}

const MAX_PACKAGES = 10;

const contentToCard = (contentPackage: ContentPackage): HealthPackage => ({
  id: String(contentPackage.id),
  name: contentPackage.packageName ?? '',
  imageUrl: contentPackage.clinicPackageImages?.imageMobile?.url,
  countOfServicesListed: contentPackage.servicesListed?.length,
  price: contentPackage.netPrice,
  discount: contentPackage.amountSaved,
  packageExpiryDate: contentPackage.packageExpiryDate,
  isPellioExclusive: contentPackage.isPellioExclusive,
});

/** A package with its current price. Fields that the price service doesn't return keep their values. */
export const withCurrentPrice = (card: HealthPackage, currentPrice?: PackagePrice): HealthPackage => ({
  ...card,
  price: Number(currentPrice?.amount) || card.price,
  packageExpiryDate: currentPrice?.packageExpiryDate ?? card.packageExpiryDate,
  isPellioExclusive: currentPrice?.isPellioExclusive === true || card.isPellioExclusive === true,
  isHomeSampleCollectionAllowed: currentPrice?.isHomeSampleCollectionAllowed,
});

async function readCards({ sourceId, relatedTo, category }: PackageSource): Promise<HealthPackage[]> {
  if (sourceId)
    return (await sendRequest(getCmsPackageList, { params: { id: sourceId } })).map(contentToCard);
  const packages = relatedTo
    ? await sendRequest(getRelatedPackages, { params: { id: relatedTo, ...(category && { category }) } })
    : await sendRequest(getAllActivePackages);
  return packages.map(toPackageCard);
}

/**
 * Reads the health packages of a row. If the current prices are missing, the row stays empty. The list of a clinic
 * already contains the current prices.
 */
export async function readPackages(source: PackageSource): Promise<HealthPackage[]> {
  const { facilityId, sourceId } = source;
  if (facilityId) {
    const params = { facilityId, pageNumber: 0, pageSize: MAX_PACKAGES };
    const { data } = await sendRequest(getFacilityPackage, { params });
    return (data?.facilityPackageDetails ?? []).map(toPackageCard);
  }
  const cards = await readCards(source);
  if (!cards.length) return [];
  const prices = await sendRequest(getPackageAmountList, {
    params: { PackageIds: sourceId ?? cards.map(({ id }) => id) },
  });
  if (!prices.length) return [];
  return cards.map(card =>
    withCurrentPrice(
      card,
      prices.find(({ packageId }) => String(packageId) === card.id),
    ),
  );
}
