/*
 * Requests the loyalty balance through a query, but takes the returned amount from `secureDetails`
 * in the store; of the query, callers get only `refetch`.
 */
import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { readBalance } from '@/features/loyalty/data/balance';
import { serviceDataReducerSelector } from '@/server/network/commonService';
import { useQuery } from '@/server/network/useQuery';
import { featureLogging } from './featureLogging';

/** The current value of the user's points, since other devices can spend them too. */
export function useLoyaltyBalance(isEnabled: boolean) {
  const { userId } = useSelector(signedInAccount);
  const { secureDetails } = useSelector(serviceDataReducerSelector);
  const query = useQuery(isEnabled && userId ? userId : null, id =>
    readBalance(id).catch(error => {
      featureLogging('LOYALTY_PAY', error);
      // Without rethrowing, the logged failure would reach the query as a success with undefined.
      throw error;
    }),
  );
  const details: { amount?: number; cardNumber?: string; conversion?: number } = secureDetails ?? {};
  // A missing or non-numeric amount gives NaN, which becomes 0.
  return { amount: Number(details.amount) || 0, details, refetch: query.refetch };
}
