import { useNavigation } from '@react-navigation/native';
import { Platform } from 'react-native';
import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import { sendRequest } from '@/server/network/wrapper';
import { GA_SEARCH_EVENTS_PARAMS_VALUES as HOW } from '@/base/analytics/names/pharmacyNames';
import type { SearchContext } from '@/base/helpers/globalSearch';
import { SEARCH_TYPE } from '@/base/helpers/businessLines';
import { SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { SEARCH_API_REGEX } from '@/base/helpers/searchTexts';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { UserManager } from '@/base/store/singletons/userManager';
import type { QueryParams } from '@/features/pharmacy/data/catalogueAddress';
import { getProductsBySearch } from '@/features/pharmacy/data/products';
import type { SearchTerm } from '@/features/doctors/data/search';
import { suggestionRoute } from '@/features/homecare/shared/suggestionRoute';
import { getSearchTerm, type GlobalSuggestion, type SuggestionGroup } from '../data/globalSearch';
import { moduleOf, toModuleLink } from './searchModules';
import {
  hitResultClickEvent,
  hitResultViewEvent,
  hitSearchEvent,
} from '@/base/analytics/events/globalSearch';

/** Keeps what was searched for, for next time. Nobody waits for it. The service refuses a term without these three. */
function searchTermApiCall({ categoryName = '', type = '', id = '', ...term }: SearchTerm) {
  UserManager.getInstance().setIsFromSuggestion(true);
  const params = userZoneValueSendToAPIs({ ...term, categoryName, type, id }, false, true);
  sendRequest(getSearchTerm, { params }).catch(() => {});
}

const typedTerm = (typed: string, moduleType?: string, uriPath?: string): SearchTerm => ({
  searchKeyword: typed.trim(),
  moduleType,
  platform: Platform.OS,
  ...(uriPath && { uriPath }),
});

const FILTER = 'categoryPath:';

/** What is kept of a search of before when it is made again. */
function termAgain(item: SearchTerm, isTrending: boolean): SearchTerm {
  const { searchKeyword, categoryName, type, moduleType, id, uriPath = '', specialization } = item;
  if (isTrending) {
    const searchFilterKey = item.categoryPath;
    const found = { searchKeyword, categoryName, searchFilterKey, type, moduleType, id, uriPath };
    return { ...found, specialization, zone: item.zone };
  }
  const filter: string = item.searchFilterKey ?? '';
  return {
    searchKeyword,
    categoryName,
    searchFilterKey: filter.includes(FILTER) ? filter : FILTER + filter,
    moduleType,
    platform: Platform.OS,
    uriPath,
  };
}

const isOfShop = (moduleType?: string) => moduleOf(moduleType)?.code === SEARCH_TYPE.EPHARMACY;

/** The shop's search takes letters, numbers and few signs. */
const forShop = (text: string) => text.replace(SEARCH_API_REGEX, '').trim();

function openLink(path: string, moduleType?: string) {
  if (isOfShop(moduleType)) UserManager.getInstance().setPushRequired(true);
  void openDeepLink(DEEPLINK_FROM.NORMAL, { link: toModuleLink(path, moduleType) });
}

/** For some words the shop has a page of its own, which answers better than a list. */
async function findPage(text: string) {
  const params = userZoneValueSendToAPIs({ page: 0, pageSize: 10, text }, false, true);
  const found = await sendRequest(getProductsBySearch, {
    params: params as QueryParams,
    timeoutMs: SHORT_TIMEOUT_MS,
  }).catch(() => undefined);
  return found?.redirectionUrl;
}

/** The ways on from the search over everything. */
export function useGlobalSearch(context: SearchContext, typed: string) {
  const { navigate, isFocused } = useNavigation();
  const { moduleType, referrerPage, eventScreenName: referrer_page, title } = context;

  /** All that is found on one side, or on all of them where the search is for everything. */
  function openResults(
    text: string,
    sourceOfSearch: string,
    searchActionType: string,
    side: string | undefined = moduleType,
    category?: string,
  ) {
    const how = { sourceOfSearch, searchActionType, referrerPage };
    const results = moduleOf(side)?.results;
    const found = { ...how, moduleType: side, fromGlobalSearch: true };
    if (results === 'EpharmacySearchResult')
      // The search of before was made in a category.
      navigate(results, {
        ...found,
        referrer_page,
        search: text.trim(),
        searchApi: forShop(text),
        ...(category && { q: category }),
      });
    else if (results === 'ServiceAndPackageList') navigate(results, { ...found, title, search: text.trim() });
    else if (results === 'PackageListing') navigate(results, { referrer_page, search: text.trim() });
    else navigate('TeleSearchView', { ...how, searchKey: text, moduleType: side, isOfAll: !moduleOf(side) });
  }

  return {
    /** The return key. */
    async submit(groups?: Required<SuggestionGroup>[]) {
      if (typed.length < 3) return;
      hitSearchEvent({ context, search_term: typed, search_action_type: HOW.ENTER_KEY, groups });
      const page = isOfShop(moduleType) && (await findPage(typed));
      if (!isFocused()) return;
      searchTermApiCall(typedTerm(typed, moduleType, page || undefined));
      if (!page) return openResults(typed, HOW.SEARCH_BAR_HIT_ENTER, HOW.ENTER_KEY);
      hitResultViewEvent(HOW.SEARCH_BAR_HIT_ENTER, moduleType);
      openLink(page, moduleType);
    },

    viewAll(groups: Required<SuggestionGroup>[], side: string) {
      hitSearchEvent({ context, search_term: typed.trim(), search_action_type: HOW.VIEW_ALL_LINK, groups });
      openResults(typed, HOW.SEARCH_BAR_VIEW_ALL, HOW.VIEW_ALL_LINK, side);
    },

    openSuggestion({ url, type, title }: GlobalSuggestion, group: SuggestionGroup) {
      searchTermApiCall({ searchKeyword: title, type, moduleType: group.moduleType, uriPath: url });
      openLink(url, group.moduleType);
    },

    /** A search of before, one's own or that of many. */
    searchAgain(item: SearchTerm, index: number, isTrending: boolean) {
      const source = isTrending ? HOW.SEARCH_BAR_TRENDING_SEARCH : HOW.SEARCH_BAR_RECENT_SEARCH;
      hitResultClickEvent({
        context,
        search_term: typed,
        source_of_search: source,
        item,
        position: index + 1,
      });
      searchTermApiCall(termAgain(item, isTrending));
      UserManager.getInstance().setClickRequestFrom(item.moduleType ?? '');
      if (!item.uriPath && moduleOf(item.moduleType)?.code === SEARCH_TYPE.HOMECARE)
        return navigate(...suggestionRoute(item, item.searchKeyword ?? ''));
      if (!item.uriPath) {
        const filter: string = item.searchFilterKey ?? '';
        const category = filter.replace(FILTER, '') && filter;
        return openResults(item.searchKeyword ?? '', source, HOW.KEYSTROKE, item.moduleType, category);
      }
      hitResultViewEvent(source, item.moduleType);
      openLink(item.uriPath, item.moduleType);
    },
  };
}
