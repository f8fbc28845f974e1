import { store } from '@/base/store/handle';
import { getCommonServiceData, updateIdentityLocalData } from '@/server/network/commonService';
import { sendRequest } from '@/server/network/wrapper';

/**
 * Reads what somebody's points are worth. The service has no balance for who has spent them all, so the stored one is
 * cleared.
 */
export async function readBalance(userId: string) {
  const { body } = await sendRequest(getCommonServiceData, {
    params: { userId, loyaltyPoints: true, refreshCache: true },
  });
  store.dispatch(updateIdentityLocalData({ secureDetails: body?.secureDetails ?? {} }));
}
