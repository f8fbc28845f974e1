import { useSelector } from 'react-redux';
import { sendRequest } from '@/server/network/wrapper';
import { useQuery } from '@/server/network/useQuery';
import { createActionCreator, createDeltaAction } from '@/base/store/signals';
import type { Creator } from '@/server/network/requestRow';
import { processValues } from '@/base/store/singletons/processValues';
import type { RootState } from '@/base/store/state';
import { supportedCountryCodes } from '@/base/constants/app';
import type { AppConfigEntry } from '@/base/helpers/appConfig';
import { App_Common_Configs } from '@/base/helpers/flagsAppCommon';
import { settings } from '@/platform/settings';

interface ConfigAnswer {
  data?: AppConfigEntry[] | null;
}

/** The request itself is declared by the account feature, a floor above. */
const getAppConfig: Creator<object, ConfigAnswer> = createActionCreator(createDeltaAction('GET_APP_CONFIG'));

const supportNumberIn = (answer?: ConfigAnswer | null) =>
  answer?.data?.find(entry => entry.name === 'support_number')?.value || undefined;

const numberOfMarket = () =>
  processValues.countryCode === supportedCountryCodes.SA
    ? settings.supportNumberSA
    : settings.supportNumberAE;

/** After this time the market's number is shown, though a better one may still come. */
const BETTER_NUMBER_MS = 3000;

async function fetchNumber() {
  try {
    return supportNumberIn(await sendRequest(getAppConfig, { timeoutMs: BETTER_NUMBER_MS }));
  } catch (error) {
    console.log('Error fetching support number:', error);
    return undefined;
  }
}

/**
 * The number to call for help: the caller's own, that of the consultation call centre, that of the configuration, or
 * that of the market. Nothing while the configuration is being fetched.
 */
export function useSupportNumber(given?: string, isDCSupport?: boolean) {
  const kept = useSelector((state: RootState) =>
    supportNumberIn(state.velmocore.AppConfig?.data as ConfigAnswer | null | undefined),
  );
  const callCentre = isDCSupport && App_Common_Configs.APP_CONFIG_FLAGS?.dc?.callCenterNumber;
  const known = given || callCentre || kept;
  const fetched = useQuery(known ? null : 'support_number', fetchNumber);
  if (known) return known;
  return fetched.isLoading ? undefined : fetched.data || numberOfMarket();
}
