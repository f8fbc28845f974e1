import { LISTS_CHIPS, supportedCountryCodes, type CountryCode } from '@/base/constants/app';
import { markets } from '@/base/constants/markets';
import { processValues } from '@/base/store/singletons/processValues';
import { FLAGSMITH_FLAGS, flagValue } from './flags';

/** Feature switches that the whole app shares. */
export interface AppCommonFlags {
  app_common: {
    /** The business lines whose links the app opens. */
    enabledModules?: string[];
    /** The key of the business line whose home page opens first. */
    defaultLandingHomePage?: string;
    moreMenuFooter?: { mediaName: string; mediaUrl: string }[];
    wishlists?: { tab: string; active: boolean }[];
    addressTooltipHideInMs?: number;
    isNPSFlagEnabled?: boolean;
    isGuestLabEnabled?: boolean;
    isChangeProfileDisabled?: boolean;
    isSecurePointsEnabled?: boolean;
    isWishlistEnabled?: boolean;
  };
  dc: { callCenterNumber?: string };
  ae: { pharmacyHome?: { isNPSFlagEnabled?: boolean } };
}

const networks = ['Facebook', 'Instagram', 'Twitter', 'Tiktok', 'Youtube', 'Snapchat'];

const createDefaults = (website: string): AppCommonFlags => ({
  app_common: {
    enabledModules: ['ZEKO', 'AT', 'AE', 'Carevia'],
    defaultLandingHomePage: 'ZEKO',
    // The website redirects to the group's page in each network.
    moreMenuFooter: networks.map(mediaName => ({
      mediaName,
      mediaUrl: `${website}follow/${mediaName.toLowerCase()}`,
    })),
    wishlists: Object.values(LISTS_CHIPS).map(tab => ({ tab, active: true })),
    addressTooltipHideInMs: 5000,
    isNPSFlagEnabled: true,
    isGuestLabEnabled: true,
    isChangeProfileDisabled: false,
    isSecurePointsEnabled: true,
    isWishlistEnabled: true,
  },
  dc: {},
  ae: { pharmacyHome: { isNPSFlagEnabled: true } },
});

/** The default switches of each country, for as long as the flag service has no values. */
export const AppDefaultConfigFlags: Record<string, AppCommonFlags> = {
  AE: createDefaults(markets.AE.website),
  SA: createDefaults(markets.SA.website),
} satisfies Record<CountryCode, AppCommonFlags>;

/** Empty until the app's start has called `fillAppCommonConfigs`. */
export const App_Common_Configs: { APP_CONFIG_FLAGS?: AppCommonFlags } = {};

/** Updates the switches from the current flags. Call this each time the flags have been fetched. */
export function fillAppCommonConfigs() {
  const fetched = flagValue(FLAGSMITH_FLAGS.APP_COMMON_FEATURE);
  const country = processValues.countryCode || supportedCountryCodes.AE;
  App_Common_Configs.APP_CONFIG_FLAGS =
    typeof fetched === 'object' && fetched !== null
      ? { app_common: {}, dc: {}, ae: {}, ...fetched }
      : AppDefaultConfigFlags[country];
}
