import { LISTS_CHIPS, type CountryCode } from '@/base/constants/app';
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

/**
 * Updates the switches from the current flags. Call this each time the flags have been fetched. The defaults apply to
 * each section that the flag doesn't name, and to missing `enabledModules`, because no link would open without any.
 */
export function fillAppCommonConfigs() {
  const defaults = AppDefaultConfigFlags[processValues.countryCode] ?? AppDefaultConfigFlags.AE!;
  const fetched = flagValue<Partial<AppCommonFlags>>(FLAGSMITH_FLAGS.APP_COMMON_FEATURE);
  const { enabledModules } = defaults.app_common;
  App_Common_Configs.APP_CONFIG_FLAGS = {
    ...defaults,
    ...fetched,
    app_common: fetched?.app_common ? { enabledModules, ...fetched.app_common } : defaults.app_common,
  };
}
