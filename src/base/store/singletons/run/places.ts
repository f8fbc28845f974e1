/** A zone with what is delivered there. */
export interface ZoneRecord {
  express?: boolean;
  [field: string]: unknown;
}

/** The answer of the zone lookup and of the zone update. */
export interface UserZone {
  /** Zone ids. */
  data?: (string | number)[];
  /** The records that go with them. */
  additionalInfo?: ZoneRecord[];
}

/** Where the person is, and what they have been asked about it. */
export const placeValues = {
  userZone: { initial: [] as UserZone, get: 'getUserZone', set: 'setUserZone' },
  defaultUserZoneFromAppConfig: {
    initial: [] as (string | number)[],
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
