import { sendRequest } from '@/server/network/sendRequest';
import { getBookedPackageList } from '../../data/bookedPackages';
import type { BookedPackageSummary } from '../../data/types';

/**
 * Reads the packages from our clinics and hospitals that were bought for one family member, done at the clinic or at
 * home.
 */
export const readBookedPackages = (userId: string) =>
  sendRequest(getBookedPackageList, { params: { userId, pageNumber: 0, pageSize: 100 } });

export const isDoneAtHome = ({ isHomeSampleCollectionAllowed }: BookedPackageSummary) =>
  isHomeSampleCollectionAllowed === true;
