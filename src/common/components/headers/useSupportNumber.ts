import { useSelector } from 'react-redux';
import { ask } from '@/App/network/wrapper';
import { useRead } from '@/App/network/useRead';
import { createActionCreator, createDeltaAction } from '@/App/store/signals';
import { processValues } from '@/App/store/singletons/processValues';
import type { RootState } from '@/App/store/state';
import { supportedCountryCodes } from '@/common/constants/app';
import type { AppConfigEntry } from '@/common/helpers/appConfig';
import { App_Common_Configs } from '@/common/helpers/flagsAppCommon';
import { within } from '@/common/helpers/promises';
import { settings } from '@/platform/settings';

interface ConfigAnswer {
  data?: AppConfigEntry[] | null;
}

/** The request itself is declared by the account feature, a floor above. */
const getAppConfig = createActionCreator<any>(createDeltaAction('GET_APP_CONFIG'));

const supportNumberIn = (answer?: ConfigAnswer | null) =>
  answer?.data?.find(entry => entry.name === 'support_number')?.value || undefined;

const numberOfMarket = () =>
  processValues.countryCode === supportedCountryCodes.SA
    ? settings.supportNumberSA
    : settings.supportNumberAE;

/** Who needs help doesn't wait long for a better number than that of the market. */
const PATIENCE_MS = 3000;

async function fetchNumber() {
  try {
    return supportNumberIn(await within(PATIENCE_MS, ask<unknown, ConfigAnswer>(getAppConfig)));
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
  const fetched = useRead(known ? null : 'support_number', fetchNumber);
  if (known) return known;
  return fetched.isLoading ? undefined : fetched.data || numberOfMarket();
}
