import { hasLists } from '@/base/helpers/json';
import type { StatePart } from '../parts';
import type { RootState } from '../state';

/** Component lists of landing pages by page id, and when the running cache period began. */
export interface ContentCache {
  cmsLocalHomeData: Record<string, unknown>;
  cacheStartTimeInMs: number;
}

interface Page {
  pageId: string;
  /** Its components. */
  xInOne: unknown;
}

const emptied = (cache: ContentCache): ContentCache => ({ ...cache, cmsLocalHomeData: {} });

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
    [types.clearHomeCMSData]: emptied,
    [types.startHomePageCacheTimer]: (cache, { payload }: { payload: number }) => ({
      ...cache,
      cacheStartTimeInMs: payload,
    }),
    [types.resetHomePageCacheTimer]: emptied,
  },
  leave: (cache, who) => (who === 'market' ? emptied(cache) : cache),
};

/**
 * The blocks of a page as the last run has left them, without those on which its readers can't rely any more: `lists` are
 * the members that have to be lists.
 */
export const keptPage =
  <Block>(pageId: string, ...lists: readonly string[]) =>
  ({ cmsLocalDataReducer: { cmsLocalHomeData } }: RootState): Block[] | undefined => {
    const page = cmsLocalHomeData[pageId];
    if (!Array.isArray(page)) return undefined;
    const whole = page.filter(hasLists(...lists));
    // The same list as long as nothing is wrong, or its readers would draw again at every change of the store.
    return whole.length === page.length ? page : whole;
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
