/** A delivery zone, with the services that are available there. */
export interface ZoneRecord {
  express?: boolean;
  [field: string]: unknown;
}

/** The answer of the zone lookup and of the zone update. */
export interface UserZone {
  /** Zone ids. */
  data?: (string | number)[];
  /** The records of these zones. */
  additionalInfo?: ZoneRecord[];
}

/** The user's location, and the questions that the app has asked about it. */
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
