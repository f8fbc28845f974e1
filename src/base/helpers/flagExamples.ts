import { isRecord, isRecordOrList, parseJSON } from './json';

/** Stands for all members that an example doesn't name. */
const OTHERS = '*';
/** The members that aren't named are texts. */
const texts = { [OTHERS]: '' };
/** A single text is used for both languages. */
const textInBothLanguages = { en: '', ar: '' };

const productSource = { ...texts, title: textInBothLanguages, active: true, isFallback: true };
const productRow = {
  ...productSource,
  data: [{}],
  showViewAll: true,
  isData: true,
  recommendationData: texts,
  velmoRecommendation: productSource,
  insiderRecommendation: productSource,
  fallBack: productSource,
};
const paragraphs = [{ ...texts, isBold: true }];

/**
 * The types of the flags' values, as examples. People edit the flags by hand, so the app ignores parts with another type.
 * Parts that aren't listed stay as they are.
 */
const flagExamples: Record<string, unknown> = {
  app_common: {
    // The business units are a list, or a record with any names.
    navigation_component: { [OTHERS]: { ...texts, order: 0, newPage: true, isInstantGP: true } },
    search_placeholder: { [OTHERS]: { ...texts, animatedWords: [''] } },
    coachMark: { [OTHERS]: texts },
    hidden_account_rows: [texts],
    payment_service_v2: true,
    search_enter_disabled: true,
  },
  app_common_feature: {
    app_common: {
      enabledModules: [''],
      moreMenuFooter: [texts],
      wishlists: [{ ...texts, active: true }],
      addressTooltipHideInMs: 0,
      isNPSFlagEnabled: true,
      isGuestLabEnabled: true,
      isChangeProfileDisabled: true,
      isSecurePointsEnabled: true,
      isWishlistEnabled: true,
    },
    dc: { callCenterNumber: '' },
    ae: { pharmacyHome: { isNPSFlagEnabled: true } },
  },
  app_timer_banner: texts,
  ae_app_common: {
    addressFarAwayInMetres: 0,
    enableErrorLogging: true,
    guest_checkout_enabled: true,
    announcement_card: { ...texts, text: textInBothLanguages, dismissable: true },
    order_summary: { order_value: { title: textInBothLanguages, subtitle: textInBothLanguages } },
    shopping_list: { ...texts, title: textInBothLanguages, showViewAll: true },
  },
  ae_app_promotions: {
    coupons_promotions: { [OTHERS]: { title: textInBothLanguages } },
    bundle_deals: true,
  },
  ae_app_promotion_leaflet: { title: textInBothLanguages, link: '', leafLetWebViewUrl: '' },
  ae_app_flash: { flash_enabled: true },
  ae_app_upselling: {
    velmoRecommendation: productSource,
    fallback: { active: true },
    recommendationTitle: textInBothLanguages,
    showEverytime: true,
    carousels_configs: { [OTHERS]: { [OTHERS]: [productRow] } },
  },
  ae_app_referral: { referral_enabled: true },
  ae_app_pom: { pom_enabled: true },
  ae_common_api_actions: { x_user_qmx_id: true },
  ae_native_config: {
    products_per_page: 0,
    noon_apple_pay: { ...texts, enabled: true },
    insider: { pdp: { default: [productRow], upselling_bottom_sheet: productRow } },
  },
  hc_app_homecare: { homecare_enabled: true },
  hc_app_lipid_profile: {
    lipidProfile: {
      yearlyDuration: 0,
      lpTemplate: { [OTHERS]: texts },
      lpStatusReading: { [OTHERS]: [texts] },
    },
  },
  home_care_app_health_profile: {
    touchPointsEnable: { [OTHERS]: true },
    config: { chartDuration: 0 },
    graphConfiguration: {
      bloodPressureConfig: { bpStatusReading: [{ ...texts, visible: true, subStatus: [texts] }] },
      glucoseLevel: {
        glStatusReading: [texts],
        glucoseTemplate: { [OTHERS]: { ...texts, maxLength: 0 } },
        glucoseDescription: paragraphs,
        customizeText: texts,
        customizeTextAr: texts,
      },
      bodyMeasurement: {
        bmiStatusReading: [texts],
        bmiDescription: paragraphs,
        bodyMeasurementTemplate: { [OTHERS]: texts },
      },
    },
  },
  dc_ksa_feature_flag: { [OTHERS]: true },
  cart_filler_position: { [OTHERS]: [productRow] },
  show_cart_filler_item_title: true,
};

const getMemberExample = (example: Record<string, unknown>, name: string) =>
  Array.isArray(example) ? example[0] : Object.hasOwn(example, name) ? example[name] : example[OTHERS];

/** Removes the parts of a value that have another type than in the example. Parts that the example lacks stay. */
function removeWrongTypes(example: unknown, value: unknown): unknown {
  if (example === undefined) return value;
  if (typeof example === 'string') {
    if (typeof value === 'number') return String(value);
    return typeof value === 'string' ? value : undefined;
  }
  if (example === textInBothLanguages && value && typeof value === 'string') return { en: value, ar: value };
  // Switches, numbers and lists may be in quotes, and a switch may be 0 or 1.
  const unquoted = typeof value === 'string' ? parseJSON(value) : value;
  if (typeof example === 'boolean' && (unquoted === 0 || unquoted === 1)) return unquoted === 1;
  if (!isRecordOrList(example)) return typeof unquoted === typeof example ? unquoted : undefined;
  if (!isRecordOrList(unquoted)) return undefined;

  const isList = Array.isArray(unquoted);
  if (isList !== Array.isArray(example) && !isRecord(example[OTHERS])) return undefined;
  const members = Object.entries(unquoted)
    .map(([name, member]) => [name, removeWrongTypes(getMemberExample(example, name), member)] as const)
    .filter(([, member]) => member !== undefined);
  return isList ? members.map(([, member]) => member) : Object.fromEntries(members);
}

/** Removes the parts of a flag's value that have another type than expected, so that the app's defaults apply. */
export const removeWrongFlagTypes = (name: string, value: unknown) =>
  removeWrongTypes(flagExamples[name], value);
