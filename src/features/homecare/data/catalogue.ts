/*
 * Defines the read requests for the catalogue of care at home and exports their commands. A `send`
 * builds the URL from its parameters and passes it to `get` with the token; where there is a
 * `select`, it takes the useful part out of the wrapped answer and puts an empty or false value in
 * place of a missing one. Query parameters go through `buildUrlWithoutEmptyValues`, while an id
 * that is part of the path goes through `recordUrl`. The consent form is the exception: it gets
 * only a URL, with no request.
 */
import { safeDecodeURIComponent } from '@/base/helpers/links';
import type { Coordinates } from '@/platform/position';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get } from '@/server/network/send';
import { buildUrlWithoutEmptyValues, recordUrl } from '@/server/network/url';
import type {
  HomecareCategory,
  HomecareDetails,
  HomecareItem,
  HomecarePrice,
  HomecareSuggestion,
} from './services';

interface EditorSource extends Coordinates {
  sourceId: string;
  sourceType: string;
}
/**
 * Serves two answers: one entry of the carousel's list, and the body of a page of services. Either
 * list may be missing, so readers need a fallback for both.
 */
interface SourceEntry {
  services?: HomecareItem[];
  packages?: HomecareItem[];
}

/** A page of the list of services; the first one is 1. */
interface ServicesQuery extends Coordinates {
  page: number;
  limit: number;
  /** "services", "packages", or both with a comma between them. */
  dataType: string;
  /**
   * Plain text, not encoded beforehand. The URL builder has to keep a text such as "swabs &
   * vaccines" together as one value.
   */
  search?: string;
  /** By its id or its name. */
  category?: string;
  /**
   * This and `type` are literal types, so a caller has to pass exactly these values. Another order
   * or filter needs a wider type here first.
   */
  sortavailability: 'ASC';
  type: 'services,non-package';
}

/** Most answers of these services are wrapped in `response`. */
interface Answer<Content> {
  response?: Content;
}
/**
 * Turns a missing or null `response` into an empty list, so `{}` gives `[]` and callers can loop
 * without a check. The answer itself must be an object, since it is destructured.
 */
const getList = <Item>({ response }: Answer<Item[]>): Item[] => response ?? [];

/**
 * The path is appended as it stands, with no separator added. `params` may be left out: spreading
 * undefined gives an empty object, and the URL then gets no query from here.
 */
const getSearchUrl = (path: string, params?: object) =>
  buildUrlWithoutEmptyValues(EndpointConst.HOMECARE_SEARCH_API + path, { ...params });

/** Requests for the catalogue of services at home, which is the same for everybody at a place. */
export const catalogue = defineRequests('homecare', {
  getServiceCategory: {
    command: 'GET_SERVICE_CATEGORY',
    slot: 'getServiceCategory',
    owner: 'everyone',
    // The `void` parameter keeps the token in second place for a request that takes no parameters.
    send: (_: void, token): Promise<Answer<HomecareCategory[]>> =>
      get(getSearchUrl(EndpointConst.HOMECARE_SERVICE_CATEGORIES), token),
    requiredFields: 'response[].subCategory[].subCategory.attributes',
    select: getList<HomecareCategory>,
  },
  getServiceCategoryDetail: {
    command: 'GET_SERVICE_CATEGORY_DETAIL',
    take: 'every',
    // `HISId` becomes the last part of the path and `queryParam` the query. The slash is added
    // before `recordUrl` is called, because the id has to be a path segment of its own. An empty
    // id is refused before anything is sent.
    send: (
      { HISId, queryParam }: { HISId: string; queryParam: Coordinates & { isFromRecentSearch?: boolean } },
      token,
    ): Promise<Answer<HomecareDetails[]>> =>
      get(
        buildUrlWithoutEmptyValues(
          recordUrl(`${getSearchUrl(EndpointConst.HOMECARE_SERVICE_CATEGORIES_DETAIL)}/`, HISId),
          {
            ...queryParam,
          },
        ),
        token,
      ),
    select: getList<HomecareDetails>,
  },
  /** `ids` are joined with commas. */
  getMultipleServiceCategoryDetail: {
    command: 'GET_MULTIPLE_SERVICE_CATEGORY_DETAIL',
    slot: 'getServiceCategoryDetail',
    owner: 'patient',
    take: 'every',
    // Uses the same endpoint as the request for a single service, but the ids travel in the query
    // and not in the path, so one call can fetch several services.
    send: (
      params: Coordinates & { ids: string; reschedule?: true },
      token,
    ): Promise<Answer<HomecareItem[]>> =>
      get(getSearchUrl(EndpointConst.HOMECARE_SERVICE_CATEGORIES_DETAIL, params), token),
    select: getList<HomecareItem>,
  },
  getServicesPackages: {
    command: 'GET_SERVICES_PACKAGES',
    slot: 'getServicesPackages',
    owner: 'everyone',
    take: 'every',
    // This answer isn't wrapped in `response`: the lists and `totalCount` are at its top level.
    // That is why there is no `select` here, and callers read `totalCount` directly.
    send: (params: ServicesQuery, token): Promise<SourceEntry & { totalCount?: number }> =>
      get(getSearchUrl(EndpointConst.HOMECARE_SERVICES_PACKAGES, params), token),
  },
  getCheckServiceAvailability: {
    command: 'GET_LOCATION',
    send: (params: Coordinates, token): Promise<Answer<{ data?: { isProduct?: boolean } }>> =>
      get(getSearchUrl(EndpointConst.HOMECARE_LOCATION_SERVICE, params), token),
    // Only a literal true counts. If `response`, `data` or the flag is missing, the place is
    // treated as one without the service.
    select: ({ response }: Answer<{ data?: { isProduct?: boolean } }>) => response?.data?.isProduct === true,
  },
  /** The services and packages that an editor has put together, as far as they are offered at this place. */
  getServiceCategoryCarousel: {
    command: 'GET_SERVICE_CATEGORY_CAROUSEL',
    slot: 'getServiceCategoryCarousel',
    showsLoader: false,
    owner: 'everyone',
    take: 'every',
    send: (source: EditorSource, token): Promise<Answer<SourceEntry[]>> =>
      get(
        buildUrlWithoutEmptyValues(
          EndpointConst.HOMECARE_CAROUSEL_API + EndpointConst.HOMECARE_SERVICE_CATEGORIES_CAROUSEL,
          {
            ...source,
          },
        ),
        token,
      ),
    select: getList<SourceEntry>,
  },
  getAutoSuggestionHomecareSearch: {
    command: 'GET_AUTOSUGGEST_HOMECARE_SEARCH',
    take: 'every',
    // Pages outside this repository pass the typed text URL-encoded.
    send: ({ q, ...rest }: { q: string }, token): Promise<{ suggestions?: HomecareSuggestion[] }> =>
      get(
        buildUrlWithoutEmptyValues(
          EndpointConst.DYNAMIC_SEARCH_BASE_URL + EndpointConst.HOMECARE_AUTOSUGGEST_SEARCH,
          {
            q: safeDecodeURIComponent(q),
            ...rest,
          },
        ),
        token,
      ),
    // An answer without `suggestions` gives an empty list, so a text that matches nothing needs no
    // special case.
    select: ({ suggestions = [] }: { suggestions?: HomecareSuggestion[] }) => suggestions,
  },
  getServicePrice: {
    command: 'GET_SERVICE_PRICE',
    slot: 'getServicePrice',
    showsLoader: false,
    owner: 'everyone',
    take: 'every',
    send: (params: Coordinates & { hisids: string }, token): Promise<Answer<{ data?: HomecarePrice[] }>> =>
      get(getSearchUrl(EndpointConst.HOMECARE_SERVICE_PRICE_URL, params), token),
    // The prices are one level deeper than the lists above, in `response.data`, so `getList`
    // doesn't fit here.
    select: ({ response }: Answer<{ data?: HomecarePrice[] }>) => response?.data ?? [],
  },
});

export const {
  getServiceCategory,
  getServiceCategoryDetail,
  getMultipleServiceCategoryDetail,
  getServicesPackages,
  getCheckServiceAvailability,
  getServiceCategoryCarousel,
  getAutoSuggestionHomecareSearch,
  getServicePrice,
} = catalogue.commands;

/** The URL of a service's consent form, a PDF that anybody can read. */
export const consentFormUrl = (HISId: string) =>
  recordUrl(EndpointConst.BASE_URL + EndpointConst.HOMECARE_CONSENT_FORM, HISId);
