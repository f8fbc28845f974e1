import { supportedLanguageCodes } from '@/base/constants/app';
import { store } from '@/base/store/store';
import { parseJSON } from './json';

/** One setting of the remote configuration. A field can have an Arabic version: `value` and `valueAr`. */
export interface AppConfigEntry {
  name: string;
  value?: string;
  valueAr?: string;
  /** "true" if the entry is active. */
  active?: string;
  [field: string]: string | undefined;
}

/** The first entry with this name, or "" if the entry is missing or inactive. */
export function getDataFromConfig(
  entries: readonly AppConfigEntry[] | null | undefined,
  name: string,
): AppConfigEntry | '' {
  const entry = entries?.find(candidate => candidate.name === name);
  return entry?.active === 'true' ? entry : '';
}

const getStoredLanguage = () => store.getState().userReducer.storedLanguageCode || supportedLanguageCodes.EN;

/** A field of an entry in the stored language. A missing Arabic text is "", and not replaced with the English one. */
export function getConfigValueByLang(
  entry: Partial<AppConfigEntry> | '' | null | undefined,
  field = 'value',
): string {
  const language = getStoredLanguage();
  const suffix = language === supportedLanguageCodes.EN ? '' : language[0]!.toUpperCase() + language.slice(1);
  return (entry || {})[field + suffix] || '';
}

/** @public The URL of a policy: the value of the first entry with this name, whether the entry is active or not. */
export const getPolicyUrl = (name: string, entries?: readonly AppConfigEntry[] | null) =>
  getConfigValueByLang(entries?.find(entry => entry.name === name));

export const returnCancelText = <Text>(texts?: { en: Text; ar: Text } | null): Text | undefined =>
  getStoredLanguage() === supportedLanguageCodes.EN ? texts?.en : texts?.ar;

/** How the value of an entry is read. */
interface ConfigRule {
  /** The value if the entry is missing. If this is a number, the entry's text is converted to a number. */
  defaultValue: unknown;
  /** The entry is ignored unless its `active` is "true". */
  activeOnly?: true;
  /** In Arabic, the value is the entry's `valueAr`. Without this flag, it is always the entry's `value`. */
  byLanguage?: true;
  /** If the Arabic value is missing, the English one is used. */
  usesEnglishInstead?: true;
  /** The value is JSON. Invalid JSON counts as missing. */
  json?: true;
}

const text = { defaultValue: '' as string } as const;
const activeText = { ...text, activeOnly: true } as const;
const page = { ...text, byLanguage: true } as const;
/** Documents that the user agrees to. */
const agreement = { ...page, usesEnglishInstead: true } as const;
const jsonValue = <Shape>() =>
  ({ defaultValue: null as Shape | null, activeOnly: true, json: true }) as const satisfies ConfigRule;

const configEntries = {
  support_number: text,
  'homecare-support_number': text,
  doctorHelpLineNo: activeText,
  iosPatientAppUrl: text,
  androidPatientAppUrl: text,

  patient_privacyPolicy_lightmode: page,
  termsAndCondition_web: page,
  term_condition_light: agreement,
  patient_consent_form: agreement,
  referral_terms: page,
  return_policy: page,
  about_us: page,
  easy_refund_and_cancellation_content: page,
  legal_disclaimer_content: page,
  no_returnable_content: page,
  express_delivery_content: page,
  standard_delivery_content: page,

  /** Loyalty points for each unit of the price. */
  secure_points: { defaultValue: 4 as number },
  /** In minutes. */
  checkoutTimerLimit: { defaultValue: 10 as number },
  /** In minutes, before and after an appointment. */
  RxPreorderAfterConsultation: { defaultValue: 0 as number },

  product_recommendation_data: activeText,
  cart_recommendation_data: activeText,
  order_confirmation_recommendation_data: activeText,
  product_not_found_recommendation_data: text,

  offer_tab_config: { ...jsonValue<Record<string, unknown>>(), byLanguage: true },
  SymptomSpecialtyMapping: jsonValue<{ symptoms?: { key: string; value: string[] }[] }>(),
  cdmWellnessRoadmapPopup: { ...jsonValue<Record<string, unknown>[]>(), byLanguage: true },
  cdmCarePlanScreen: { ...jsonValue<Record<string, unknown>[]>(), byLanguage: true },
  CdmWellnessRoadmapBg: jsonValue<{ displayHealthFeed?: boolean }>(),
  cdmHomeScreenStaticImageLink: text,

  /** The key for crash reports about a product search without a delivery zone. */
  sentry_event_key: text,
} satisfies Record<string, ConfigRule>;

export type ConfigName = keyof typeof configEntries;

/** Converts the text of an entry. Undefined if the text doesn't fit the rule. */
function parseValue({ json, defaultValue }: ConfigRule, valueText: string): unknown {
  if (json) {
    const value = parseJSON(valueText);
    return typeof value === 'object' ? value : undefined;
  }
  if (typeof defaultValue !== 'number') return valueText;
  return Number.isFinite(Number(valueText)) ? Number(valueText) : undefined;
}

/** The converted value of the first entry with this name, or the default value if there is none. */
export function configValue<Name extends ConfigName>(
  entries: readonly AppConfigEntry[] | null | undefined,
  name: Name,
  defaultValue: (typeof configEntries)[Name]['defaultValue'] = configEntries[name].defaultValue,
): (typeof configEntries)[Name]['defaultValue'] {
  const rule: ConfigRule = configEntries[name];
  const entry = rule.activeOnly
    ? getDataFromConfig(entries, name)
    : entries?.find(candidate => candidate.name === name);
  const translatedText = rule.byLanguage && getConfigValueByLang(entry);
  const valueText: string =
    translatedText || (!rule.byLanguage || rule.usesEnglishInstead ? entry && entry.value : '') || '';
  const value = valueText ? parseValue(rule, valueText) : undefined;
  return (value ?? defaultValue) as (typeof configEntries)[Name]['defaultValue'];
}
