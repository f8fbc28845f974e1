import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { readBalance } from '@/features/loyalty/data/balance';
import { serviceDataReducerSelector } from '@/server/network/commonService';
import { useQuery } from '@/server/network/useQuery';
import { featureLogging } from './featureLogging';

/** What somebody's points are worth now: other devices spend them too. */
export function useLoyaltyBalance(isWanted: boolean) {
  const { userId } = useSelector(signedInAccount);
  const { secureDetails } = useSelector(serviceDataReducerSelector);
  const read = useQuery(isWanted && userId ? userId : null, id =>
    readBalance(id).catch(error => {
      featureLogging('LOYALTY_PAY', error);
      throw error;
    }),
  );
  const details: { amount?: number; cardNumber?: string; conversion?: number } = secureDetails ?? {};
  return { amount: Number(details.amount) || 0, details, refetch: read.refetch };
}
