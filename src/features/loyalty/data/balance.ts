import { store } from '@/base/store/store';
import { getCommonServiceData, updateIdentityLocalData } from '@/server/network/commonService';
import { sendRequest } from '@/server/network/sendRequest';

/**
 * Reads the value of the account holder's points and stores it. If all points are spent, the service returns no
 * balance, so the stored one is cleared.
 */
export async function readBalance(userId: string) {
  const { body } = await sendRequest(getCommonServiceData, {
    params: { userId, loyaltyPoints: true, refreshCache: true },
  });
  store.dispatch(updateIdentityLocalData({ secureDetails: body?.secureDetails ?? {} }));
}
