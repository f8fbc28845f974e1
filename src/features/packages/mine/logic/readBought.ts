import { sendRequest } from '@/server/network/wrapper';
import { getBookedPackageList } from '../../data/bookedPackages';
import type { BookedPackageSummary } from '../../data/types';

/** The packages of our clinics and hospitals that were bought for somebody of the family, wherever they are done. */
export const readBought = (userId: string) =>
  sendRequest(getBookedPackageList, { params: { userId, pageNumber: 0, pageSize: 100 } });

/** Whether the package is done at home. */
export const isAtHome = ({ isHomeSampleCollectionAllowed }: BookedPackageSummary) =>
  isHomeSampleCollectionAllowed === true;
