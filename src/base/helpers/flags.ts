import { useEffect, useSyncExternalStore } from 'react';
import { processValues } from '@/base/store/singletons/processValues';
import { supportedCountryCodes } from '@/base/constants/app';
import { flagService } from '@/platform/flags';
import { parseJSON } from './json';
import { acrossSessions } from './promises';

/** The flags, under the names they have in the service. */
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
  /** Medical records are listed by months. */
  DC_RECORDS_BY_MONTHS: 'dc_records_by_months',
  CART_FILLER_POSITION: 'cart_filler_position',
  SHOW_CART_FILLER_ITEM_TITLE: 'show_cart_filler_item_title',
  CART_PROMOTION_TITLE: 'cart_promotion_title',
  MICRO_MINI_CAROUSEL: 'micro_mini_carousel',
} as const;

/** Names of entries inside the values. */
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
  /** False hides on a product's page what several of it cost together. */
  BUNDLE_DEALS: 'bundle_deals',
  REFERRAL_ENABLED: 'referral_enabled',
  SEARCH_PLACEHOLDER: 'search_placeholder',
  /** The return key of the search over everything only puts the keyboard away. */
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
  /** Guests come as far as the checkout, and sign in to order. */
  GUEST_CHECKOUT_ENABLED: 'guest_checkout_enabled',
  /** What somebody has saved stands as a row in the cart. */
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

/** How long a screen waits for the flags. Later ones are still used as soon as they come. */
const FLAGS_MS = 3000;

/**
 * Fetches the flags of a person (a guest is known by the device's id) in a country. Never fails; the result says
 * whether they have come in time.
 */
export async function fetchFlagsFor(identity: string, country: string): Promise<boolean> {
  try {
    await acrossSessions.within(FLAGS_MS, flagService.fetchFor(identity, country));
    return true;
  } catch {
    return false;
  }
}

const read = new Map<string, { text: string; value: unknown }>();

/**
 * The flag's value read as JSON; nothing when it has none or a damaged one. The same text gives the same record. Its
 * reader says what it looks for in it.
 */
export function flagValue<Shape = unknown>(name: string): Shape | undefined {
  const text = flagService.record(name)?.value;
  if (typeof text !== 'string') return (text as Shape) ?? undefined;
  const known = read.get(name);
  if (known?.text === text) return known.value as Shape;
  const value = parseJSON<Shape>(text);
  read.set(name, { text, value });
  return value;
}

export const isFlagEnabled = (name: string) => flagService.record(name)?.enabled === true;

/** `flagValue` for components, which follow the flag as it changes. */
export const useFlag = <Shape = unknown>(name: string) =>
  useSyncExternalStore(flagService.subscribe, () => flagValue<Shape>(name));

export const useFlagEnabled = (name: string) =>
  useSyncExternalStore(flagService.subscribe, () => isFlagEnabled(name));

interface Path {
  keys: readonly string[];
}

/** The member at the end of `keys`, each a level further down; undefined when one is missing. */
export const getEndConfigObj = <Shape = unknown>({ keys, object }: Path & { object?: unknown }) =>
  keys.reduce<unknown>(
    (reached, key) =>
      reached != null && Object.hasOwn(Object(reached), key)
        ? (reached as Record<string, unknown>)[key]
        : undefined,
    object ?? undefined,
  ) as Shape | undefined;

export const useEndFlagObject = <Shape = unknown>({ flag, keys }: Path & { flag: string }) =>
  getEndConfigObj<Shape>({ keys, object: useFlag(flag) });

/**
 * The switch of a feature that starts later in Saudi Arabia. Until the flag has a value, only Saudi Arabia is without
 * it.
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
