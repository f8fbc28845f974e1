import type { RouteName } from '@/base/navigation/routes';

type Fields = Record<string, unknown>;

export interface ParkedTarget {
  routeName: RouteName;
  params?: object;
}

/** Links that the user has opened, and the screens that still have to open for them. */
export const linkValues = {
  objNavigation: {
    initial: null as ParkedTarget | null,
    get: 'getNavigationObjectFromDeeplink',
    set: 'setIfNavigationFromDeeplink',
  },
  guestDeeplink: { initial: null as Fields | null, get: 'getGuestDeeplinkData', set: 'setGuestDeeplinkData' },
  /** The latest link, for a session that ends before the link's screen opens. */
  openedLink: { initial: null as Fields | null, set: 'setOpenedLink' },
  lastProcessedDeeplink: {
    initial: null as string | null,
    get: 'getLastProcessedDeeplink',
    set: 'setLastProcessedDeeplink',
  },
  isSplashProcessed: { initial: false, set: 'setSplashProcessed' },
  lastProcessedPage: {
    initial: {} as { pageId?: string; moduleName?: string },
    get: 'getLastProcessedPage',
    set: 'setLastProcessedPage',
  },
} as const;
