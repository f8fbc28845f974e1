import { useNavigation, useRoute } from '@react-navigation/native';
import { SEARCH_TYPE } from '@/base/helpers/businessLines';
import { globalSearchNavigation, type SearchContext } from '@/base/helpers/globalSearch';
import type { ScreenViewParams } from '@/base/navigation/routes';

/**
 * Opens the search for everything, which begins with care at home. If it isn't to be a new one, the search from which the
 * page came is there again.
 */
export function useCareSearch() {
  const navigation = useNavigation();
  const { name: referrerPage, params } = useRoute();
  const { dynamic_props: own, pellio_category }: ScreenViewParams = params ?? {};
  const about = {
    moduleType: SEARCH_TYPE.HOMECARE,
    referrerPage,
    pellioCategory: own?.pellio_category ?? pellio_category,
  };
  return (isNew: boolean, words?: Pick<SearchContext, 'search' | 'title'>) =>
    globalSearchNavigation(isNew, { ...about, ...words }, navigation);
}
