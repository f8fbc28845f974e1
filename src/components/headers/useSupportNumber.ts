import { useSelector } from 'react-redux';
import { getMarket } from '@/base/constants/markets';
import type { AppConfigEntry } from '@/base/helpers/appConfig';
import { App_Common_Configs } from '@/base/helpers/flagsAppCommon';
import { createActionCreator, createDeltaAction } from '@/base/store/signals';
import type { RootState } from '@/base/store/state';
import type { CommandCreator } from '@/server/network/requestRow';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';

interface ConfigAnswer {
  data?: AppConfigEntry[] | null;
}

/** The account feature declares this request. This folder can't import it from there. */
const getAppConfig: CommandCreator<object, ConfigAnswer> = createActionCreator(
  createDeltaAction('GET_APP_CONFIG'),
);

const findSupportNumber = (answer?: ConfigAnswer | null) =>
  answer?.data?.find(entry => entry.name === 'support_number')?.value || undefined;

/** After this time the number of the market is returned, although the configuration may still arrive. */
const CONFIG_TIMEOUT_MS = 3000;

async function fetchNumber() {
  try {
    return findSupportNumber(await sendRequest(getAppConfig, { timeoutMs: CONFIG_TIMEOUT_MS }));
  } catch (error) {
    console.log('Error fetching support number:', error);
    return undefined;
  }
}

/**
 * The support number: that of the screen, of the consultation call centre, of the configuration or of the market, in
 * this order. Undefined while the configuration is being fetched.
 */
export function useSupportNumber(screenNumber?: string, isDCSupport?: boolean) {
  const storedNumber = useSelector((state: RootState) =>
    findSupportNumber(state.velmocore.AppConfig?.data as ConfigAnswer | null | undefined),
  );
  const callCentre = isDCSupport && App_Common_Configs.APP_CONFIG_FLAGS?.dc?.callCenterNumber;
  const availableNumber = screenNumber || callCentre || storedNumber;
  const query = useQuery(availableNumber ? null : 'support_number', fetchNumber);
  if (availableNumber) return availableNumber;
  return query.isFetching ? undefined : query.data || getMarket().supportNumber;
}
