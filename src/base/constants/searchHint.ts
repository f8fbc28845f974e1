/** What the search bar shows and types out when the flags say nothing, by language code. */
export const DEFAULT_SEARCH_PLACEHOLDER: Record<
  string,
  { baseText: string; animatedWords: readonly string[] } | undefined
> = {
  en: { baseText: 'Search for ', animatedWords: ['doctors', 'medicines', 'clinics', 'health packages'] },
  ar: { baseText: 'ابحث عن ', animatedWords: ['أطباء', 'أدوية', 'عيادات', 'باقات صحية'] },
};
