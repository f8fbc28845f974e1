import type { SearchContext } from '@/base/helpers/globalSearch';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';

/** What is searched for, and what reports say of where the search came from. */
interface ResultParams {
  searchKey: string;
  moduleType?: string;
  /** Products of the pharmacy are looked for too. */
  isOfAll?: boolean;
  sourceOfSearch?: string;
  referrerPage?: string;
  searchActionType?: string;
  pellio_category?: string;
  dynamic_props?: ScreenViewParams['dynamic_props'];
  /** Of the search field from which a page outside this repository has come: they empty it, and write in it again. */
  setSearchParamToBlank?: () => void;
  setFocus?: () => void;
}

declare module '@/base/navigation/routes' {
  interface Routes {
    SearchView: { text?: string } | undefined;
    TeleSearchView: ResultParams;
    GlobalSearchView: SearchContext | undefined;
  }
}

export const searchScreens: readonly ScreenEntry[] = [
  {
    name: 'GlobalSearchView',
    screen: async () => (await import('./screens/GlobalSearchView')).GlobalSearchView,
  },
  { name: 'SearchView', screen: async () => (await import('./screens/SearchView')).SearchView },
  { name: 'TeleSearchView', screen: async () => (await import('./screens/TeleSearchView')).TeleSearchView },
];
