/** The running session, and how it has to end. */
export const sessionValues = {
  userID: { initial: '', set: 'setUserID' },
  loggedInUserDataTmp: {
    initial: {} as { primaryUserId?: string },
    get: 'getLoggedInUserDataTmp',
    set: 'setLoggedInUserDataTmp',
  },
  isRNRestart: { initial: false, get: 'getRNRestart', set: 'setRNRestart' },
  isSentryLogoutEvent: { initial: true, get: 'getSentryLogoutEvent', set: 'setSentryLogoutEvent' },
  isNetworkConnectd: { initial: false, get: 'getNetworkStatus', set: 'setNetworkStatus' },
  isPublishNotificationLoggerEnable: { initial: false, get: 'getIsPublishNotificationLoggerEnable' },
  isInCachingFlow: { initial: false, set: 'setInCachingFlow' },
} as const;
