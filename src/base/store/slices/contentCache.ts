import { hasLists } from '@/base/helpers/json';
import type { StatePart } from '../parts';
import type { RootState } from '../state';

/** The blocks of landing pages by page id, and the time at which the current cache period began. */
export interface ContentCache {
  cmsLocalHomeData: Record<string, unknown>;
  cacheStartTimeInMs: number;
}

interface Page {
  pageId: string;
  /** The page's blocks. */
  xInOne: unknown;
}

const clearPages = (cache: ContentCache): ContentCache => ({ ...cache, cmsLocalHomeData: {} });

const types = {
  setHomeCMSData: 'SET_HOME_CMS_DATA',
  clearHomeCMSData: 'CLEAR_HOME_CMS_DATA',
  startHomePageCacheTimer: 'START_HOME_PAGE_CACHE_TIMER',
  resetHomePageCacheTimer: 'RESET_HOME_PAGE_CACHE_TIMER',
} as const;

export const contentCachePart: StatePart<ContentCache> = {
  path: ['cmsLocalDataReducer'],
  initial: { cmsLocalHomeData: {}, cacheStartTimeInMs: 0 },
  on: {
    [types.setHomeCMSData]: (cache, { payload }: { payload: Page }) => ({
      ...cache,
      cmsLocalHomeData: { ...cache.cmsLocalHomeData, [payload.pageId]: payload.xInOne },
    }),
    [types.clearHomeCMSData]: clearPages,
    [types.startHomePageCacheTimer]: (cache, { payload }: { payload: number }) => ({
      ...cache,
      cacheStartTimeInMs: payload,
    }),
    [types.resetHomePageCacheTimer]: clearPages,
  },
  reset: (cache, reason) => (reason === 'market' ? clearPages(cache) : cache),
};

/**
 * The cached blocks of a page, from this run or an earlier one. Damaged blocks are left out: `lists` names the members
 * that have to be lists.
 */
export const selectCachedPage =
  <Block>(pageId: string, ...lists: readonly string[]) =>
  ({ cmsLocalDataReducer: { cmsLocalHomeData } }: RootState): Block[] | undefined => {
    const page = cmsLocalHomeData[pageId];
    if (!Array.isArray(page)) return undefined;
    const validBlocks = page.filter(hasLists(...lists));
    // Return the same list if nothing is damaged: otherwise components would render again after each change of the
    // store.
    return validBlocks.length === page.length ? page : validBlocks;
  };

export const contentCacheCreators = {
  setHomeCMSData: (payload: Page) => ({ type: types.setHomeCMSData, payload }),
  clearHomeCMSData: () => ({ type: types.clearHomeCMSData }),
  startHomePageCacheTimer: (payload: number) => ({ type: types.startHomePageCacheTimer, payload }),
  resetHomePageCacheTimer: () => ({ type: types.resetHomePageCacheTimer }),
};

declare module '@/base/store/state' {
  interface RootState {
    cmsLocalDataReducer: ContentCache;
  }
}
