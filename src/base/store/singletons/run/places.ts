/** Where the person is, and what they have been asked about it. */
export const placeValues = {
  userZone: { initial: [] as any, get: 'getUserZone', set: 'setUserZone' },
  defaultUserZoneFromAppConfig: {
    initial: [] as any[],
    get: 'getDefaultUserZoneFromAppConfig',
    set: 'setDefaultUserZoneFromAppConfig',
  },
  isLocationUpdateRequiredAfterLogin: {
    initial: false,
    get: 'getLocationUpdateRequiredAfterLogin',
    set: 'setLocationUpdateRequiredAfterLogin',
  },
  isLocationUpdateRequiredAfterLogout: {
    initial: false,
    get: 'getLocationUpdateRequiredAfterLogout',
    set: 'setLocationUpdateRequiredAfterLogout',
  },
  isLeadPromptShown: { initial: false, get: 'getIsLeadPromptShown', set: 'setIsLeadPromptShown' },
  isAnyBottomModalOpen: { initial: false, get: 'getBottomModalState', set: 'setBottomModalState' },
  isBottomModalOpenedForOneSession: {
    initial: false,
    get: 'getBottomModalStateForOneSession',
    set: 'setBottomModalStateForOneSession',
  },
} as const;
