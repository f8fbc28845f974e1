import type { TextKey } from '@/base/texts/text';
import { SEARCH_TYPE } from '../helpers/businessLines';

/** The placeholder of the search field, by what the search looks for. */
export const searchHints: Readonly<Record<string, TextKey | undefined>> = {
  [SEARCH_TYPE.TELECONSULTATION]: 'VelmoHome.searchPlaceholder',
  [SEARCH_TYPE.EPHARMACY]: 'EpharmacyHome.searchPlaceholder',
  [SEARCH_TYPE.HOMECARE]: 'HCLLandingPage.searchPlaceholder',
  [SEARCH_TYPE.CAREVIA]: 'GlobalSearch.packages',
};

/**
 * The placeholder of the global search if the feature flags contain none, by language. `animatedWords` are typed out
 * one by one.
 */
export const DEFAULT_SEARCH_PLACEHOLDER: Record<
  string,
  { baseText: string; animatedWords: readonly string[] } | undefined
> = {
  en: { baseText: 'Search for ', animatedWords: ['doctors', 'medicines', 'clinics', 'health packages'] },
  ar: { baseText: 'ابحث عن ', animatedWords: ['أطباء', 'أدوية', 'عيادات', 'باقات صحية'] },
};
