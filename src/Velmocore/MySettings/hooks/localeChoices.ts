/*
 * Builds the countries and languages to choose from, each option a code with a name to show and,
 * for countries, a flag. Country names come from the localized texts, language names from a fixed
 * table.
 */
import { supportedCountryCodes, supportedLanguageCodes } from '@/common/constants/app';
import type { CountryCode, LanguageCode } from '@/common/constants/app';
import type { Picture } from '@/common/pictures/picture';
import { getLocalizedText } from '@/common/texts/text';
import { MySettingsImages } from '../components/MySettingsImages';

/** Each in itself, so that whoever can't read the language in use finds the way back. */
export const languageNames: Record<LanguageCode, string> = { en: 'English', ar: 'العربية' };

export interface Option<Code extends string = string> {
  code: Code;
  name: string;
  flagImage?: Picture;
}

export const countryName = (code: CountryCode) => getLocalizedText(`LanguageCountrySettings.${code}`);

/**
 * A function and not a constant, so the names are looked up at each call; a list built once at
 * loading would keep the names found then, even after a change of language.
 */
export const countries = (): Option<CountryCode>[] => [
  { code: supportedCountryCodes.AE, name: countryName('AE'), flagImage: MySettingsImages.UAE_FLAG },
  { code: supportedCountryCodes.SA, name: countryName('SA'), flagImage: MySettingsImages.KSA_FLAG },
];

export const languages = (): Option<LanguageCode>[] =>
  Object.values(supportedLanguageCodes).map(code => ({ code, name: languageNames[code] }));
