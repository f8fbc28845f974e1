import type { SearchContext } from '@/base/helpers/globalSearch';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';

/** The search text, and where the search was started, for analytics events. */
interface ResultParams {
  searchKey: string;
  moduleType?: string;
  /** Also searches the pharmacy and the other modules of the app. */
  isOfAll?: boolean;
  sourceOfSearch?: string;
  referrerPage?: string;
  searchActionType?: string;
  pellio_category?: string;
  dynamic_props?: ScreenViewParams['dynamic_props'];
  /** Passed by a page outside this repository: these functions empty its search field, and focus it. */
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
