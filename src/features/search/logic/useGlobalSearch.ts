import { useNavigation } from '@react-navigation/native';
import { Platform } from 'react-native';
import {
  hitResultClickEvent,
  hitResultViewEvent,
  hitSearchEvent,
} from '@/base/analytics/events/globalSearch';
import { GA_SEARCH_EVENTS_PARAMS_VALUES as SEARCH_ACTIONS } from '@/base/analytics/names/pharmacyNames';
import { SEARCH_TYPE } from '@/base/helpers/businessLines';
import type { SearchContext } from '@/base/helpers/globalSearch';
import { SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { SEARCH_API_REGEX } from '@/base/helpers/searchTexts';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { UserManager } from '@/base/store/singletons/userManager';
import type { SearchTerm } from '@/features/doctors/data/search';
import { suggestionRoute } from '@/features/homecare/shared/suggestionRoute';
import type { QueryParams } from '@/features/pharmacy/data/catalogueAddress';
import { getProductsBySearch } from '@/features/pharmacy/data/products';
import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import { sendRequest } from '@/server/network/sendRequest';
import { getSearchTerm, type GlobalSuggestion, type SuggestionGroup } from '../data/globalSearch';
import { getSearchModule, toModuleLink } from './searchModules';

/**
 * Stores a search term on the server, so that the app can suggest it later. Nothing waits for the answer. The service
 * refuses terms without `categoryName`, `type` and `id`.
 */
function storeSearchTerm({ categoryName = '', type = '', id = '', ...rest }: SearchTerm) {
  UserManager.getInstance().setIsFromSuggestion(true);
  const params = userZoneValueSendToAPIs({ ...rest, categoryName, type, id }, false, true);
  sendRequest(getSearchTerm, { params }).catch(() => {});
}

const createSearchTerm = (text: string, moduleType?: string, uriPath?: string): SearchTerm => ({
  searchKeyword: text.trim(),
  moduleType,
  platform: Platform.OS,
  ...(uriPath && { uriPath }),
});

const FILTER_PREFIX = 'categoryPath:';

/** Returns the term to store when the user repeats a recent or popular search. */
function getRepeatedTerm(item: SearchTerm, isTrending: boolean): SearchTerm {
  const { searchKeyword, categoryName, type, moduleType, id, uriPath = '', specialization } = item;
  if (isTrending) {
    const searchFilterKey = item.categoryPath;
    const term = { searchKeyword, categoryName, searchFilterKey, type, moduleType, id, uriPath };
    return { ...term, specialization, zone: item.zone };
  }
  const filter: string = item.searchFilterKey ?? '';
  return {
    searchKeyword,
    categoryName,
    searchFilterKey: filter.includes(FILTER_PREFIX) ? filter : FILTER_PREFIX + filter,
    moduleType,
    platform: Platform.OS,
    uriPath,
  };
}

const isPharmacy = (moduleType?: string) => getSearchModule(moduleType)?.code === SEARCH_TYPE.EPHARMACY;

/** The pharmacy's search accepts only letters, numbers and a few other characters. */
const toPharmacyText = (text: string) => text.replace(SEARCH_API_REGEX, '').trim();

function openLink(path: string, moduleType?: string) {
  if (isPharmacy(moduleType)) UserManager.getInstance().setPushRequired(true);
  void openDeepLink(DEEPLINK_FROM.NORMAL, { link: toModuleLink(path, moduleType) });
}

/** For some words the pharmacy has a landing page, which is more useful than a list of results. */
async function findLandingPage(text: string) {
  const params = userZoneValueSendToAPIs({ page: 0, pageSize: 10, text }, false, true);
  const response = await sendRequest(getProductsBySearch, {
    params: params as QueryParams,
    timeoutMs: SHORT_TIMEOUT_MS,
  }).catch(() => undefined);
  return response?.redirectionUrl;
}

/** Returns what the user can open from the global search. */
export function useGlobalSearch(context: SearchContext, typedText: string) {
  const { navigate, isFocused } = useNavigation();
  const { moduleType, referrerPage, eventScreenName: referrer_page, title } = context;

  /** Opens all results of one module, or of all modules if the search isn't limited to one. */
  function openResults(
    text: string,
    sourceOfSearch: string,
    searchActionType: string,
    targetModule: string | undefined = moduleType,
    category?: string,
  ) {
    const source = { sourceOfSearch, searchActionType, referrerPage };
    const results = getSearchModule(targetModule)?.results;
    const resultParams = { ...source, moduleType: targetModule, fromGlobalSearch: true };
    if (results === 'EpharmacySearchResult')
      // A repeated search may have been made within a category.
      navigate(results, {
        ...resultParams,
        referrer_page,
        search: text.trim(),
        searchApi: toPharmacyText(text),
        ...(category && { q: category }),
      });
    else if (results === 'ServiceAndPackageList')
      navigate(results, { ...resultParams, title, search: text.trim() });
    else if (results === 'PackageListing') navigate(results, { referrer_page, search: text.trim() });
    else
      navigate('TeleSearchView', {
        ...source,
        searchKey: text,
        moduleType: targetModule,
        isOfAll: !getSearchModule(targetModule),
      });
  }

  return {
    /** Called when the user presses the return key. */
    async submit(groups?: Required<SuggestionGroup>[]) {
      if (typedText.length < 3) return;
      hitSearchEvent({
        context,
        search_term: typedText,
        search_action_type: SEARCH_ACTIONS.ENTER_KEY,
        groups,
      });
      const page = isPharmacy(moduleType) && (await findLandingPage(typedText));
      if (!isFocused()) return;
      storeSearchTerm(createSearchTerm(typedText, moduleType, page || undefined));
      if (!page) return openResults(typedText, SEARCH_ACTIONS.SEARCH_BAR_HIT_ENTER, SEARCH_ACTIONS.ENTER_KEY);
      hitResultViewEvent(SEARCH_ACTIONS.SEARCH_BAR_HIT_ENTER, moduleType);
      openLink(page, moduleType);
    },

    viewAll(groups: Required<SuggestionGroup>[], targetModule: string) {
      hitSearchEvent({
        context,
        search_term: typedText.trim(),
        search_action_type: SEARCH_ACTIONS.VIEW_ALL_LINK,
        groups,
      });
      openResults(typedText, SEARCH_ACTIONS.SEARCH_BAR_VIEW_ALL, SEARCH_ACTIONS.VIEW_ALL_LINK, targetModule);
    },

    openSuggestion({ url, type, title }: GlobalSuggestion, group: SuggestionGroup) {
      storeSearchTerm({ searchKeyword: title, type, moduleType: group.moduleType, uriPath: url });
      openLink(url, group.moduleType);
    },

    /** Repeats a recent search of the user, or a popular one. */
    searchAgain(item: SearchTerm, index: number, isTrending: boolean) {
      const source = isTrending
        ? SEARCH_ACTIONS.SEARCH_BAR_TRENDING_SEARCH
        : SEARCH_ACTIONS.SEARCH_BAR_RECENT_SEARCH;
      hitResultClickEvent({
        context,
        search_term: typedText,
        source_of_search: source,
        item,
        position: index + 1,
      });
      storeSearchTerm(getRepeatedTerm(item, isTrending));
      UserManager.getInstance().setClickRequestFrom(item.moduleType ?? '');
      if (!item.uriPath && getSearchModule(item.moduleType)?.code === SEARCH_TYPE.HOMECARE)
        return navigate(...suggestionRoute(item, item.searchKeyword ?? ''));
      if (!item.uriPath) {
        const filter: string = item.searchFilterKey ?? '';
        const category = filter.replace(FILTER_PREFIX, '') && filter;
        return openResults(
          item.searchKeyword ?? '',
          source,
          SEARCH_ACTIONS.KEYSTROKE,
          item.moduleType,
          category,
        );
      }
      hitResultViewEvent(source, item.moduleType);
      openLink(item.uriPath, item.moduleType);
    },
  };
}
