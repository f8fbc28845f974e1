import { PATIENCE_MS } from '@/base/helpers/promises';
import { ask } from '@/server/network/wrapper';
import { getBookedPackageDetails, getBookedPackageList } from '../../data/bookedPackages';
import type { BookedPackage, BookedPackageSummary } from '../../data/types';

/** A package of the list with its full record, since only that has the state. */
export interface BoughtPackage extends BookedPackageSummary {
  record?: BookedPackage;
}

export interface WantedPackages {
  userId: string;
  /** The service counts distances from there. */
  lat: string;
  long: string;
}

/** The packages of our clinics and hospitals that were bought for somebody of the family. */
export async function readBought(
  { userId, lat, long }: WantedPackages,
  isWanted: (bought: BookedPackageSummary) => boolean,
) {
  const bought = await ask(getBookedPackageList, { params: { userId, pageNumber: 0, pageSize: 100 } });
  return Promise.all(
    bought.filter(isWanted).map(async (summary): Promise<BoughtPackage> => {
      const params = { bookingId: summary.bookingId, lat, long };
      const reading = ask(getBookedPackageDetails, { params, patience: PATIENCE_MS });
      return { ...summary, record: (await reading.catch(() => undefined))?.packageDetail };
    }),
  );
}

/** Whether the package is done at home. */
export const isAtHome = ({ isHomeSampleCollectionAllowed }: BookedPackageSummary) =>
  isHomeSampleCollectionAllowed === true;
