import { useSelector } from 'react-redux';
import { currentMarket } from '@/base/store/market';
import type { CountryCode, LanguageCode } from '@/base/constants/app';
import type { Picture } from '@/base/pictures/picture';
import { useCurrentLanguage, useText, type GetText } from '@/base/texts/text';
import { MySettingsImages } from '../components/MySettingsImages';

/** A country or a language to choose. */
export interface Option {
  code: CountryCode | LanguageCode;
  name: string;
  flagImage?: Picture;
}

export const countryName = (code: CountryCode, t: GetText) => t(`LanguageCountrySettings.${code}`);

export const countries = (t: GetText): Option[] => [
  { code: 'AE', name: countryName('AE', t), flagImage: MySettingsImages.UAE_FLAG },
  { code: 'SA', name: countryName('SA', t), flagImage: MySettingsImages.KSA_FLAG },
];

/** Each is called as its speakers call it: whoever can't read the language in use finds the way back. */
const languageNames: Record<LanguageCode, string> = { en: 'English', ar: 'العربية' };

export const languages: Option[] = [
  { code: 'en', name: languageNames.en },
  { code: 'ar', name: languageNames.ar },
];

/** What is chosen now. */
export function useLocaleNames() {
  const t = useText();
  const country = useSelector(currentMarket) as CountryCode | null;
  const language = useCurrentLanguage() as LanguageCode;
  return { country: country ? countryName(country, t) : undefined, language: languageNames[language] };
}
