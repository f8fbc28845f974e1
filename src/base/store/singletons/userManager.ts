type Fields = Record<string, any>;

export interface ParkedTarget {
  routeName: string;
  params?: Fields;
}

/** What is known of the current run only; it ends with the process. */
const startValues = () => ({
  userID: '',
  isFromRecentSearch: false,
  objNavigation: null as ParkedTarget | null,
  isInCachingFlow: false,
  isNetworkConnectd: false,
  isFromSuggestion: false,
  loggedInUserDataTmp: {} as Fields,
  isPublishNotificationLoggerEnable: false,
  userZone: [] as any,
  defaultUserZoneFromAppConfig: [] as any[],
  isRNRestart: false,
  clickRequestFrom: '',
  isSentryLogoutEvent: true,
  guestDeeplink: null as Fields | null,
  waitingForProductStock: [] as string[],
  lastProcessedDeeplink: null as string | null,
  referrerCode: '',
  isSplashProcessed: false,
  isLocationUpdateRequiredAfterLogin: false,
  isLocationUpdateRequiredAfterLogout: false,
  isLeadPromptShown: false,
  shouldHitCouponApiOnReferral: false,
  lastProcessedPage: {} as { pageId?: string; moduleName?: string },
  callOrderDetailsAPI: false,
  isAnyBottomModalOpen: false,
  isBottomModalOpenedForOneSession: false,
  isReviveFlow: false,
  shownUpSellOnCart: false,
});

type Values = ReturnType<typeof startValues>;

const getters = {
  getIsFromSuggestion: 'isFromSuggestion',
  getClickRequestFrom: 'clickRequestFrom',
  getLastProcessedDeeplink: 'lastProcessedDeeplink',
  getNavigationObjectFromDeeplink: 'objNavigation',
  getGuestDeeplinkData: 'guestDeeplink',
  getReferrerCode: 'referrerCode',
  getSentryLogoutEvent: 'isSentryLogoutEvent',
  getBottomModalState: 'isAnyBottomModalOpen',
  getBottomModalStateForOneSession: 'isBottomModalOpenedForOneSession',
  getLocationUpdateRequiredAfterLogin: 'isLocationUpdateRequiredAfterLogin',
  getLocationUpdateRequiredAfterLogout: 'isLocationUpdateRequiredAfterLogout',
  getIsLeadPromptShown: 'isLeadPromptShown',
  getIsPublishNotificationLoggerEnable: 'isPublishNotificationLoggerEnable',
  getLoggedInUserDataTmp: 'loggedInUserDataTmp',
  getNetworkStatus: 'isNetworkConnectd',
  getRNRestart: 'isRNRestart',
  getLastProcessedPage: 'lastProcessedPage',
  getCallOrderDetailsAPi: 'callOrderDetailsAPI',
  getShownUpSellOnCart: 'shownUpSellOnCart',
  getIsReviveFlow: 'isReviveFlow',
  getUserZone: 'userZone',
  getDefaultUserZoneFromAppConfig: 'defaultUserZoneFromAppConfig',
} as const satisfies Record<string, keyof Values>;

const setters = {
  setUserID: 'userID',
  setIsFromRecentSearch: 'isFromRecentSearch',
  setIsFromSuggestion: 'isFromSuggestion',
  setClickRequestFrom: 'clickRequestFrom',
  setLastProcessedDeeplink: 'lastProcessedDeeplink',
  setIfNavigationFromDeeplink: 'objNavigation',
  setGuestDeeplinkData: 'guestDeeplink',
  setSplashProcessed: 'isSplashProcessed',
  setReferrerCode: 'referrerCode',
  setShouldHitCouponApi: 'shouldHitCouponApiOnReferral',
  setInCachingFlow: 'isInCachingFlow',
  setSentryLogoutEvent: 'isSentryLogoutEvent',
  setBottomModalState: 'isAnyBottomModalOpen',
  setBottomModalStateForOneSession: 'isBottomModalOpenedForOneSession',
  setLocationUpdateRequiredAfterLogin: 'isLocationUpdateRequiredAfterLogin',
  setLocationUpdateRequiredAfterLogout: 'isLocationUpdateRequiredAfterLogout',
  setIsLeadPromptShown: 'isLeadPromptShown',
  setLoggedInUserDataTmp: 'loggedInUserDataTmp',
  setNetworkStatus: 'isNetworkConnectd',
  setRNRestart: 'isRNRestart',
  setLastProcessedPage: 'lastProcessedPage',
  setCallOrderDetailsApi: 'callOrderDetailsAPI',
  setShownUpSellOnCart: 'shownUpSellOnCart',
  setIsReviveFlow: 'isReviveFlow',
  setUserZone: 'userZone',
  setDefaultUserZoneFromAppConfig: 'defaultUserZoneFromAppConfig',
} as const satisfies Record<string, keyof Values>;

type Accessors = {
  [Name in keyof typeof getters]: () => Values[(typeof getters)[Name]];
} & {
  [Name in keyof typeof setters]: (value: Values[(typeof setters)[Name]]) => void;
};

const values = startValues();

const accessors = Object.fromEntries([
  ...Object.entries(getters).map(([name, field]) => [name, () => values[field]]),
  ...Object.entries(setters).map(([name, field]) => [
    name,
    (value: never) => {
      values[field] = value;
    },
  ]),
]) as Accessors;

const manager = {
  ...accessors,

  /** Every field, to read. */
  values: values as Readonly<Values>,

  /** All as at the start of the run, except that the splash stays behind us. */
  resetInstance() {
    Object.assign(values, startValues(), { isSplashProcessed: values.isSplashProcessed });
  },

  setWaitingStateForProduct(sku: string) {
    values.waitingForProductStock = [...new Set(values.waitingForProductStock).add(sku)];
  },
  removeWaitingStateForStock(sku: string) {
    values.waitingForProductStock = values.waitingForProductStock.filter(waiting => waiting !== sku);
  },
  getWaitingStateForProduct: (sku: string) => values.waitingForProductStock.includes(sku),
  resetWaitingStateForProduct() {
    values.waitingForProductStock = [];
  },
};

export const UserManager = { getInstance: () => manager };
