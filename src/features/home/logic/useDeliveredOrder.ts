/*
 * Finds a delivered order that the signed-in buyer can be asked about. A visit of the screen
 * checks the flags, requests one order and keeps its id together with the buyer's. The hook hands
 * the id out only while that buyer is still signed in.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { FLAG_KEYS, FLAGSMITH_FLAGS, flagValue, getEndConfigObj } from '@/base/helpers/flags';
import { App_Common_Configs } from '@/base/helpers/flagsAppCommon';
import { useOnVisible } from '@/base/navigation/useOnVisible';
import { signedInAccount } from '@/base/store/patient';
import { store } from '@/base/store/store';
import { getNPSMyOrderJson } from '@/features/surveys/data/surveys';
import { sendRequest } from '@/server/network/sendRequest';

/**
 * Both flags have to be on. While the flags aren't loaded, the optional chaining yields undefined,
 * which counts as off.
 */
function isSurveyEnabled() {
  const { app_common, ae } = App_Common_Configs.APP_CONFIG_FLAGS ?? {};
  return Boolean(app_common?.isNPSFlagEnabled && ae?.pharmacyHome?.isNPSFlagEnabled);
}

async function fetchLastOrderId(userId: string) {
  const keys = [FLAG_KEYS.X_USER_QMX_ID];
  const isInHeader = getEndConfigObj<boolean>({
    keys,
    object: flagValue(FLAGSMITH_FLAGS.AE_COMMON_API_ACTIONS),
  });
  const query = { customer_id: userId, status: 'DELIVERED', size: 1 };
  // If the flag is off, `false` is spread, which adds no `userId`.
  const { body } = await sendRequest(getNPSMyOrderJson, {
    params: { ...query, ...(isInHeader && { userId }) },
    showLoader: false,
  });
  return body?.orders?.[0]?.order_id;
}

/**
 * Returns the buyer's last delivered order, while surveys about orders are switched on. The order is requested on each
 * visit of the screen.
 */
export function useDeliveredOrder() {
  const [order, setOrder] = useState<{ id: string; userId: string }>();
  const { userId } = useSelector(signedInAccount);
  useOnVisible(() => {
    // Reads the store at the time of the visit, not the value of the last render.
    const { userId: buyerId } = signedInAccount(store.getState());
    if (!buyerId || !isSurveyEnabled()) return;
    fetchLastOrderId(buyerId).then(
      id => id && setOrder({ id, userId: buyerId }),
      () => {},
    );
  });
  // An answer that arrives after a change of account stays hidden, since its `userId` belongs to
  // the previous buyer.
  return order?.userId === userId ? order?.id : undefined;
}
