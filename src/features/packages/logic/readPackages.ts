import { sendRequest } from '@/server/network/wrapper';
import {
  getAllActivePackages,
  getCmsPackageList,
  getFacilityPackage,
  getPackageAmountList,
  getRelatedPackages,
  type ContentPackage,
  type PackagePrice,
} from '../data/packages';
import type { HealthPackage } from '@/features/doctors/data/types';
import { cardOf } from './cardOf';

/**
 * Chooses the packages: those of an editor's list, of one clinic, or similar to another package; without a field, all.
 */
export interface PackageSource {
  sourceId?: string;
  facilityId?: string;
  relatedTo?: string;
  category?: string;
}

const MOST = 10;

const writtenCard = (own: ContentPackage): HealthPackage => ({
  id: String(own.id),
  name: own.packageName ?? '',
  imageUrl: own.clinicPackageImages?.imageMobile?.url,
  countOfServicesListed: own.servicesListed?.length,
  price: own.netPrice,
  discount: own.amountSaved,
  packageExpiryDate: own.packageExpiryDate,
  isPellioExclusive: own.isPellioExclusive,
});

/** A package with today's price. What the price service doesn't say of it stays as it is written. */
export const priced = (card: HealthPackage, today?: PackagePrice): HealthPackage => ({
  ...card,
  price: Number(today?.amount) || card.price,
  packageExpiryDate: today?.packageExpiryDate ?? card.packageExpiryDate,
  isPellioExclusive: today?.isPellioExclusive === true || card.isPellioExclusive === true,
  isHomeSampleCollectionAllowed: today?.isHomeSampleCollectionAllowed,
});

async function cardsOf({ sourceId, relatedTo, category }: PackageSource): Promise<HealthPackage[]> {
  if (sourceId) return (await sendRequest(getCmsPackageList, { params: { id: sourceId } })).map(writtenCard);
  const found = relatedTo
    ? await sendRequest(getRelatedPackages, { params: { id: relatedTo, ...(category && { category }) } })
    : await sendRequest(getAllActivePackages);
  return found.map(cardOf);
}

/** Health packages for a row. They are shown only with today's prices, which a clinic's list has already. */
export async function readPackages(source: PackageSource): Promise<HealthPackage[]> {
  const { facilityId, sourceId } = source;
  if (facilityId) {
    const params = { facilityId, pageNumber: 0, pageSize: MOST };
    const { data } = await sendRequest(getFacilityPackage, { params });
    return (data?.facilityPackageDetails ?? []).map(cardOf);
  }
  const cards = await cardsOf(source);
  if (!cards.length) return [];
  const prices = await sendRequest(getPackageAmountList, {
    params: { PackageIds: sourceId ?? cards.map(({ id }) => id) },
  });
  if (!prices.length) return [];
  return cards.map(card =>
    priced(
      card,
      prices.find(({ packageId }) => String(packageId) === card.id),
    ),
  );
}
