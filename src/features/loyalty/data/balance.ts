import { store } from '@/base/store/handle';
import { getCommonServiceData, updateIdentityLocalData } from '@/server/network/commonService';
import { ask } from '@/server/network/wrapper';

/** Asks what somebody's points are worth now. Whoever has spent all of them has no balance, and the former one goes. */
export async function readBalance(userId: string) {
  const { body } = await ask(getCommonServiceData, {
    params: { userId, loyaltyPoints: true, refreshCache: true },
  });
  store.dispatch(updateIdentityLocalData({ secureDetails: body?.secureDetails ?? {} }));
}
