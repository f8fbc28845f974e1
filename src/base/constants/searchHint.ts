import type { TextKey } from '@/base/texts/text';
import { SEARCH_TYPE } from '../helpers/businessLines';

/** What the search of one side of the application says in its field. */
export const searchHints: Readonly<Record<string, TextKey | undefined>> = {
  [SEARCH_TYPE.TELECONSULTATION]: 'VelmoHome.searchPlaceholder',
  [SEARCH_TYPE.EPHARMACY]: 'EpharmacyHome.searchPlaceholder',
  [SEARCH_TYPE.HOMECARE]: 'HCLLandingPage.searchPlaceholder',
  [SEARCH_TYPE.CAREVIA]: 'GlobalSearch.packages',
};

/** What the search over all of it shows and types out when the flags say nothing, by language code. */
export const DEFAULT_SEARCH_PLACEHOLDER: Record<
  string,
  { baseText: string; animatedWords: readonly string[] } | undefined
> = {
  en: { baseText: 'Search for ', animatedWords: ['doctors', 'medicines', 'clinics', 'health packages'] },
  ar: { baseText: 'ابحث عن ', animatedWords: ['أطباء', 'أدوية', 'عيادات', 'باقات صحية'] },
};
