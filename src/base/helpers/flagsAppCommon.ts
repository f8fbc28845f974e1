import { processValues } from '@/base/store/singletons/processValues';
import { LISTS_CHIPS, supportedCountryCodes } from '@/base/constants/app';
import { settings } from '@/platform/settings';
import { FLAGSMITH_FLAGS, flagValue } from './flags';

/** Switches that the whole application shares. */
export interface AppCommonFlags {
  app_common: {
    /** Business lines whose links are opened. */
    enabledModules?: string[];
    /** The entry of the module table whose home page is shown first. */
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

const defaultsOn = (website = ''): AppCommonFlags => ({
  app_common: {
    enabledModules: ['ZEKO', 'AT', 'AE', 'Carevia'],
    defaultLandingHomePage: 'ZEKO',
    // The website leads on to our page in each network.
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

/** What holds in each country while the flag service has no value. */
export const AppDefaultConfigFlags: Record<string, AppCommonFlags> = {
  AE: defaultsOn(settings.websiteAE),
  SA: defaultsOn(settings.websiteSA),
};

/** Absent until the start of the application has filled it. */
export const App_Common_Configs: { APP_CONFIG_FLAGS?: AppCommonFlags } = {};

/** Takes the switches from the flags as they are now. Call it again whenever the flags were fetched anew. */
export function fillAppCommonConfigs() {
  const fetched = flagValue(FLAGSMITH_FLAGS.APP_COMMON_FEATURE);
  const country = processValues.countryCode || supportedCountryCodes.AE;
  App_Common_Configs.APP_CONFIG_FLAGS =
    typeof fetched === 'object' && fetched !== null
      ? { app_common: {}, dc: {}, ae: {}, ...fetched }
      : AppDefaultConfigFlags[country];
}
