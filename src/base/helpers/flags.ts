import { useEffect, useSyncExternalStore } from 'react';
import { supportedCountryCodes } from '@/base/constants/app';
import { processValues } from '@/base/store/singletons/processValues';
import { flagService } from '@/platform/flags';
import { removeWrongFlagTypes } from './flagExamples';
import { parseJSON } from './json';
import { acrossSessions } from './promises';

/** The names of the flags in the flag service. */
export const FLAGSMITH_FLAGS = {
  APP_COMMON: 'app_common',
  APP_COMMON_FEATURE: 'app_common_feature',
  APP_TIMER_BANNER: 'app_timer_banner',
  AE_APP_COMMON: 'ae_app_common',
  AE_APP_PROMOTIONS: 'ae_app_promotions',
  AE_APP_PROMOTION_LEAFLET: 'ae_app_promotion_leaflet',
  AE_APP_FLASH: 'ae_app_flash',
  AE_APP_UPSELLING: 'ae_app_upselling',
  AE_APP_REFERRAL: 'ae_app_referral',
  AE_APP_POM: 'ae_app_pom',
  AE_COMMON_API_ACTIONS: 'ae_common_api_actions',
  AE_NATIVE_CONFIG: 'ae_native_config',
  HC_APP_HOMECARE: 'hc_app_homecare',
  HC_APP_LIPID_PROFILE: 'hc_app_lipid_profile',
  HOME_CARE_APP_HEALTH_PROFILE: 'home_care_app_health_profile',
  SECURE_CONFIG: 'secure_config',
  DC_LOGIN_BIOMETRIC: 'dc_login_biometric',
  DC_KSA_FEATURE_FLAG: 'dc_ksa_feature_flag',
  /** Lists medical records by month. */
  DC_RECORDS_BY_MONTHS: 'dc_records_by_months',
  CART_FILLER_POSITION: 'cart_filler_position',
  SHOW_CART_FILLER_ITEM_TITLE: 'show_cart_filler_item_title',
  CART_PROMOTION_TITLE: 'cart_promotion_title',
  MICRO_MINI_CAROUSEL: 'micro_mini_carousel',
} as const;

/** The keys inside the flags' values. */
export const FLAG_KEYS = {
  GRAPHCONFIGURATION: 'graphConfiguration',
  BLOODPRESSURECONFIG: 'bloodPressureConfig',
  GLUCOSELEVEL: 'glucoseLevel',
  BODYMEASUREMENT: 'bodyMeasurement',
  LIPIDPROFILE: 'lipidProfile',
  CONFIG: 'config',
  TOUCHPOINTSENABLE: 'touchPointsEnable',
  X_USER_QMX_ID: 'x_user_qmx_id',
  HOMECARE_ENABLED: 'homecare_enabled',
  FLASH_ENABLED: 'flash_enabled',
  POM_ENABLED: 'pom_enabled',
  COUPONS_PROMOTIONS: 'coupons_promotions',
  /** If this is false, product pages don't show the price for buying several pieces together. */
  BUNDLE_DEALS: 'bundle_deals',
  REFERRAL_ENABLED: 'referral_enabled',
  SEARCH_PLACEHOLDER: 'search_placeholder',
  /** The return key in the global search only closes the keyboard. */
  SEARCH_ENTER_DISABLED: 'search_enter_disabled',
  NAVIGATION_COMPONENT: 'navigation_component',
  OFFER_START_TEXT: 'offer_start_text',
  OFFER_END_TEXT: 'offer_end_text',
  CAROUSELS_CONFIGS: 'carousels_configs',
  FILLERS: 'fillers',
  INSIDER: 'insider',
  HIDDEN_ACCOUNT_ROWS: 'hidden_account_rows',
  PAYMENT_SERVICE_V2: 'payment_service_v2',
  NOON_APPLE_PAY: 'noon_apple_pay',
  ANNOUNCEMENT_CARD: 'announcement_card',
  ORDER_SUMMARY: 'order_summary',
  /** Guests can open the checkout, and sign in there to order. */
  GUEST_CHECKOUT_ENABLED: 'guest_checkout_enabled',
  /** The cart contains a row with the products that the user has saved. */
  SHOPPING_LIST: 'shopping_list',
  PRODUCTS_PER_PAGE: 'products_per_page',
} as const;

export const PAGE_KEYS = {
  MY_CART: 'my_cart',
  AE_LANDING: 'ae_landing',
  AE_SEARCH_RESULT: 'ae_search_result',
} as const;
export const PAGE_PLACEMENT_KEYS = { DEFAULT: 'default' } as const;

export const FLAG_KEY_OBJ_KEYS = {
  fillers: { MY_CART: 'my_cart', PDP_UPSELLING_BOTTOM_SHEET: 'pdp_upselling_bottom_sheet' },
  insider: { PDP: 'pdp' },
} as const;

export const INSIDER_PAGE_KEYS = {
  DEFAULT: 'default',
  UPSELLING_BOTTOM_SHEET: 'upselling_bottom_sheet',
} as const;

/** How long a screen waits for the flags. Flags that arrive later are still used. */
const FLAGS_TIMEOUT_MS = 3000;

/**
 * Fetches the flags for a user and a country. Guests are identified by the id of their device. The promise never
 * rejects: it resolves with whether the flags have arrived in time.
 */
export async function fetchFlagsFor(identity: string, country: string): Promise<boolean> {
  try {
    await acrossSessions.withTimeout(FLAGS_TIMEOUT_MS, flagService.fetchFor(identity, country));
    return true;
  } catch {
    return false;
  }
}

const readValues = new Map<string, { source: unknown; value: unknown }>();

/**
 * The value of a flag, parsed as JSON; undefined if the value is missing or invalid. Parts with a wrong type are missing,
 * too. The function returns the same object until the value changes. The caller names the type, which is checked only
 * for what `flagExamples` lists.
 */
export function flagValue<Shape = unknown>(name: string): Shape | undefined {
  const source = flagService.record(name)?.value;
  const lastRead = readValues.get(name);
  if (lastRead?.source === source) return lastRead?.value as Shape | undefined;
  const parsed = typeof source === 'string' ? parseJSON(source) : source;
  const value = removeWrongFlagTypes(name, parsed) ?? undefined;
  readValues.set(name, { source, value });
  return value as Shape | undefined;
}

export const isFlagEnabled = (name: string) => flagService.record(name)?.enabled === true;

/** Like `flagValue`, for components: they render again when the flag changes. */
export const useFlag = <Shape = unknown>(name: string) =>
  useSyncExternalStore(flagService.subscribe, () => flagValue<Shape>(name));

export const useFlagEnabled = (name: string) =>
  useSyncExternalStore(flagService.subscribe, () => isFlagEnabled(name));

interface Path {
  keys: readonly string[];
}

/** The value at the end of a path of keys; undefined if one of the keys is missing. */
export const getEndConfigObj = <Shape = unknown>({ keys, object }: Path & { object?: unknown }) =>
  keys.reduce<unknown>(
    (value, key) =>
      value != null && Object.hasOwn(Object(value), key)
        ? (value as Record<string, unknown>)[key]
        : undefined,
    object ?? undefined,
  ) as Shape | undefined;

export const useEndFlagObject = <Shape = unknown>({ flag, keys }: Path & { flag: string }) =>
  getEndConfigObj<Shape>({ keys, object: useFlag(flag) });

/**
 * Whether a feature is enabled that starts later in Saudi Arabia. As long as the flag has no value, the feature is
 * disabled only there.
 */
export function useKSAFeatureFlagHook(feature: string) {
  const features = useFlag(FLAGSMITH_FLAGS.DC_KSA_FEATURE_FLAG);
  const isKnown = features != null;
  useEffect(() => {
    if (!isKnown) console.log('not able to fetch flag');
  }, [isKnown]);
  const enable = isKnown
    ? Boolean(getEndConfigObj({ keys: [feature], object: features }))
    : processValues.countryCode !== supportedCountryCodes.SA;
  return { enable };
}
