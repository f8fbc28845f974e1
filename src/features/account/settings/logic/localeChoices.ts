import { useSelector } from 'react-redux';
import type { CountryCode, LanguageCode } from '@/base/constants/app';
import type { Picture } from '@/base/pictures/picture';
import { currentMarket } from '@/base/store/market';
import { useCurrentLanguage, useText, type GetText } from '@/base/texts/text';
import { MySettingsImages } from '../components/MySettingsImages';

/** A country or a language that the user can select. */
export interface LocaleOption {
  code: CountryCode | LanguageCode;
  name: string;
  flagImage?: Picture;
}

export const countryName = (code: CountryCode, t: GetText) => t(`LanguageCountrySettings.${code}`);

export const countries = (t: GetText): LocaleOption[] => [
  { code: 'AE', name: countryName('AE', t), flagImage: MySettingsImages.UAE_FLAG },
  { code: 'SA', name: countryName('SA', t), flagImage: MySettingsImages.KSA_FLAG },
];

/** Each language has its own name for itself, so that users who can't read the current language find theirs. */
const languageNames: Record<LanguageCode, string> = { en: 'English', ar: 'العربية' };

export const languages: LocaleOption[] = [
  { code: 'en', name: languageNames.en },
  { code: 'ar', name: languageNames.ar },
];

/** The names of the current country and language. */
export function useLocaleNames() {
  const t = useText();
  const country = useSelector(currentMarket) as CountryCode | null;
  const language = useCurrentLanguage() as LanguageCode;
  return { country: country ? countryName(country, t) : undefined, language: languageNames[language] };
}
