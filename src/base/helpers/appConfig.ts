import { store } from '@/base/store/handle';
import { supportedLanguageCodes } from '@/base/constants/app';
import { parseJSON } from './json';

/** One setting of the remote configuration list. A field can have an Arabic twin: `value` and `valueAr`. */
export interface AppConfigEntry {
  name: string;
  value?: string;
  valueAr?: string;
  /** "true" while the entry counts. */
  active?: string;
  [field: string]: string | undefined;
}

/** The first entry of that name, or "" when it is missing or not in force. */
export function getDataFromConfig(
  entries: readonly AppConfigEntry[] | null | undefined,
  name: string,
): AppConfigEntry | '' {
  const entry = entries?.find(candidate => candidate.name === name);
  return entry?.active === 'true' ? entry : '';
}

const storedLanguage = () => store.getState().userReducer.storedLanguageCode || supportedLanguageCodes.EN;

/** A field of an entry in the stored language. A missing Arabic text stays empty, it isn't shown in English. */
export function getConfigValueByLang(
  entry: Partial<AppConfigEntry> | '' | null | undefined,
  field = 'value',
): string {
  const language = storedLanguage();
  const suffix = language === supportedLanguageCodes.EN ? '' : language[0]!.toUpperCase() + language.slice(1);
  return (entry || {})[field + suffix] || '';
}

/** @public The address of a policy: the value of the first entry of that name, whether it is in force or not. */
export const getPolicyUrl = (name: string, entries?: readonly AppConfigEntry[] | null) =>
  getConfigValueByLang(entries?.find(entry => entry.name === name));

export const returnCancelText = <Text>(texts?: { en: Text; ar: Text } | null): Text | undefined =>
  storedLanguage() === supportedLanguageCodes.EN ? texts?.en : texts?.ar;

/** How the value of an entry is read. */
interface ConfigRule {
  /** What readers get when the entry is missing. If it is a number, the text is read as one. */
  missing: unknown;
  /** It counts only while its `active` is "true". */
  activeOnly?: true;
  /** The Arabic value for Arabic speakers; otherwise everybody gets `value`. */
  byLanguage?: true;
  /** Where there is no Arabic value, the English one is better than none. */
  orEnglish?: true;
  /** Structured data. What can't be read counts as missing. */
  json?: true;
}

const text = { missing: '' as string } as const;
const textInForce = { ...text, activeOnly: true } as const;
const page = { ...text, byLanguage: true } as const;
/** What somebody agrees to. */
const agreement = { ...page, orEnglish: true } as const;
const structured = <Shape>() =>
  ({ missing: null as Shape | null, activeOnly: true, json: true }) as const satisfies ConfigRule;

const configEntries = {
  support_number: text,
  'homecare-support_number': text,
  doctorHelpLineNo: textInForce,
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

  /** Points for each unit of the price. */
  secure_points: { missing: 4 as number },
  /** Minutes. */
  checkoutTimerLimit: { missing: 10 as number },
  /** Minutes before and after an appointment. */
  RxPreorderAfterConsultation: { missing: 0 as number },

  product_recommendation_data: textInForce,
  cart_recommendation_data: textInForce,
  order_confirmation_recommendation_data: textInForce,
  product_not_found_recommendation_data: text,

  offer_tab_config: { ...structured<Record<string, unknown>>(), byLanguage: true },
  SymptomSpecialtyMapping: structured<{ symptoms?: { key: string; value: string[] }[] }>(),
  cdmWellnessRoadmapPopup: { ...structured<Record<string, unknown>[]>(), byLanguage: true },
  cdmCarePlanScreen: { ...structured<Record<string, unknown>[]>(), byLanguage: true },
  CdmWellnessRoadmapBg: structured<{ displayHealthFeed?: boolean }>(),
  cdmHomeScreenStaticImageLink: text,

  /** Goes with the message to crash reporting about a product search without a zone. */
  sentry_event_key: text,
} satisfies Record<string, ConfigRule>;

export type ConfigName = keyof typeof configEntries;

/** Undefined for a text that doesn't fit the rule. */
function readAs({ json, missing }: ConfigRule, written: string): unknown {
  if (json) {
    const value = parseJSON(written);
    return typeof value === 'object' ? value : undefined;
  }
  if (typeof missing !== 'number') return written;
  return Number.isFinite(Number(written)) ? Number(written) : undefined;
}

/** The value of the first entry of that name, in its own type. Without one the result is `missing`. */
export function configValue<Name extends ConfigName>(
  entries: readonly AppConfigEntry[] | null | undefined,
  name: Name,
  missing: (typeof configEntries)[Name]['missing'] = configEntries[name].missing,
): (typeof configEntries)[Name]['missing'] {
  const rule: ConfigRule = configEntries[name];
  const entry = rule.activeOnly
    ? getDataFromConfig(entries, name)
    : entries?.find(candidate => candidate.name === name);
  const own = rule.byLanguage && getConfigValueByLang(entry);
  const written: string = own || (!rule.byLanguage || rule.orEnglish ? entry && entry.value : '') || '';
  const value = written ? readAs(rule, written) : undefined;
  return (value ?? missing) as (typeof configEntries)[Name]['missing'];
}
