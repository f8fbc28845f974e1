import { useSelector } from 'react-redux';
import { loggedInUserSelector } from '@/base/store/slices/userPreferences';
import { getCommonServiceData, serviceDataReducerSelector } from '@/server/network/commonService';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { featureLogging } from './featureLogging';

/** What somebody's points are worth now: other devices spend them too. */
export function useLoyaltyBalance(isWanted: boolean) {
  const { userId } = useSelector(loggedInUserSelector());
  const { secureDetails } = useSelector(serviceDataReducerSelector);
  const read = useRead(isWanted && userId ? userId : null, id =>
    ask(getCommonServiceData, { params: { userId: id, loyaltyPoints: true, refreshCache: true } }).catch(
      error => {
        featureLogging('LOYALTY_PAY', error);
        throw error;
      },
    ),
  );
  const details: { amount?: number; cardNumber?: string; conversion?: number } = secureDetails ?? {};
  return { amount: Number(details.amount) || 0, details, readAgain: read.readAgain };
}
