import { useNavigation } from '@react-navigation/native';
import { Platform } from 'react-native';
import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import { ask } from '@/server/network/wrapper';
import { GA_SEARCH_EVENTS_PARAMS_VALUES as HOW } from '@/base/analytics/names/pharmacyNames';
import type { SearchContext } from '@/base/helpers/globalSearch';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { UserManager } from '@/base/store/singletons/userManager';
import type { SearchTerm } from '@/features/doctors/data/search';
import { getSearchTerm, type GlobalSuggestion, type SuggestionGroup } from '../data/globalSearch';
import { moduleOf, toModuleLink } from './searchModules';
import { hitResultClickEvent, hitResultViewEvent, hitSearchEvent } from './searchReports';

/** Keeps what was searched for, for next time. Nobody waits for it. */
function searchTermApiCall(term: SearchTerm) {
  UserManager.getInstance().setIsFromSuggestion(true);
  const params = userZoneValueSendToAPIs({ platform: Platform.OS, ...term }, false, true);
  ask(getSearchTerm, { params }).catch(() => {});
}

const openLink = (path: string, moduleType?: string) =>
  void openDeepLink(DEEPLINK_FROM.NORMAL, {
    link: toModuleLink(path, moduleType),
  });

/** The ways on from the search over everything. */
export function useGlobalSearch(context: SearchContext, typed: string) {
  const { navigate } = useNavigation();
  const { moduleType, referrerPage } = context;

  /** All that is found on one side, or on all of them where the search is for everything. */
  function openResults(
    text: string,
    sourceOfSearch: string,
    searchActionType: string,
    side: string | undefined = moduleType,
  ) {
    const how = { sourceOfSearch, searchActionType, referrerPage };
    if (moduleOf(side)?.results === 'EpharmacySearchResult')
      navigate('EpharmacySearchResult', {
        ...how,
        search: text.trim(),
        moduleType: side,
        fromGlobalSearch: true,
      });
    else if (moduleOf(side)?.results === 'PackageListing')
      navigate('PackageListing', { search: text.trim() });
    else navigate('TeleSearchView', { ...how, searchKey: text, moduleType: side, isOfAll: !moduleOf(side) });
  }

  return {
    /** The return key. */
    submit(groups?: Required<SuggestionGroup>[]) {
      if (typed.length < 3) return;
      hitSearchEvent(context, typed, HOW.ENTER_KEY, groups);
      searchTermApiCall({ searchKeyword: typed.trim(), categoryName: '', type: '', moduleType, id: '' });
      openResults(typed, HOW.SEARCH_BAR_HIT_ENTER, HOW.ENTER_KEY);
    },

    viewAll(groups: Required<SuggestionGroup>[], side: string) {
      hitSearchEvent(context, typed.trim(), HOW.VIEW_ALL_LINK, groups);
      openResults(typed, HOW.SEARCH_BAR_VIEW_ALL, HOW.VIEW_ALL_LINK, side);
    },

    openSuggestion({ url, type, title }: GlobalSuggestion, group: SuggestionGroup) {
      searchTermApiCall({
        searchKeyword: title,
        categoryName: '',
        type,
        moduleType: group.moduleType,
        id: '',
        uriPath: url,
      });
      openLink(url, group.moduleType);
    },

    /** A search of before, one's own or that of many. */
    searchAgain(item: SearchTerm, index: number, isTrending: boolean) {
      const source = isTrending ? HOW.SEARCH_BAR_TRENDING_SEARCH : HOW.SEARCH_BAR_RECENT_SEARCH;
      hitResultClickEvent(context, typed, source, item, index + 1);
      searchTermApiCall(item);
      UserManager.getInstance().setClickRequestFrom(item.moduleType ?? '');
      if (!item.uriPath) return openResults(item.searchKeyword ?? '', source, HOW.KEYSTROKE, item.moduleType);
      hitResultViewEvent(source, item.moduleType);
      openLink(item.uriPath, item.moduleType);
    },
  };
}
