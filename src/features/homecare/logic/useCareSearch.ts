import { useNavigation, useRoute } from '@react-navigation/native';
import { SEARCH_TYPE } from '@/base/helpers/businessLines';
import { globalSearchNavigation, type SearchContext } from '@/base/helpers/globalSearch';
import type { ScreenViewParams } from '@/base/navigation/routes';

/**
 * Opens the global search, which begins with care at home. If `isNew` is false, it contains the search that led to this
 * screen.
 */
export function useCareSearch() {
  const navigation = useNavigation();
  const { name: referrerPage, params } = useRoute();
  const { dynamic_props: own, pellio_category }: ScreenViewParams = params ?? {};
  const context = {
    moduleType: SEARCH_TYPE.HOMECARE,
    referrerPage,
    pellioCategory: own?.pellio_category ?? pellio_category,
  };
  return (isNew: boolean, searchTexts?: Pick<SearchContext, 'search' | 'title'>) =>
    globalSearchNavigation(isNew, { ...context, ...searchTexts }, navigation);
}
