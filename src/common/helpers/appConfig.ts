import { store } from '@/App/store/handle';
import { supportedLanguageCodes } from '@/common/constants/app';

/** One setting of the remote configuration list. A field can have an Arabic twin: `value` and `valueAr`. */
export interface AppConfigEntry {
  name: string;
  value?: string;
  valueAr?: string;
  /** "true" while the entry counts. */
  active?: string;
  [field: string]: any;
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
): any {
  const language = storedLanguage();
  const suffix = language === supportedLanguageCodes.EN ? '' : language[0]!.toUpperCase() + language.slice(1);
  return (entry || {})[field + suffix] || '';
}

export const returnCancelText = <Text>(texts?: { en: Text; ar: Text } | null): Text | undefined =>
  storedLanguage() === supportedLanguageCodes.EN ? texts?.en : texts?.ar;
