import type { RouteName } from '@/base/navigation/routes';

type Fields = Record<string, unknown>;

export interface ParkedTarget {
  routeName: RouteName;
  params?: object;
}

/** Links that have been opened, and where they still have to lead. */
export const linkValues = {
  objNavigation: {
    initial: null as ParkedTarget | null,
    get: 'getNavigationObjectFromDeeplink',
    set: 'setIfNavigationFromDeeplink',
  },
  guestDeeplink: { initial: null as Fields | null, get: 'getGuestDeeplinkData', set: 'setGuestDeeplinkData' },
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
