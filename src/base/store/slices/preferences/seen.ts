import type { Field } from '../../fields';

/** What has been shown, asked or chosen already. */
export const seenFields = {
  isOnboardingDisplayed: { initial: false, sets: { setOnboardingDisplayed: 'SET_ONBOARDING_DISPLAY' } },
  isKSAOnBoardingDisplayed: {
    initial: false,
    sets: { setKSAOnboardingDisplayed: 'SET_WALKTHROUGH_DISPLAY' },
  },
  isNotificationEnabled: {
    initial: false,
    sets: { setNotificationDeniedPermission: 'SET_NOTIFICATION_DENIED_PERMISSION' },
  },
  isNotificationPermissionAsked: {
    initial: false,
    // The blank is part of the type.
    sets: { setIsNotificationPermissionAsked: ' SET_NOTIFICATION_PERMISSION_ASKED' },
  },
  gaInitiationSource: {
    isMixed: true,
    initial: '' as '' | { initiationSource: string },
    sets: { setGAInitiationSource: 'SET_GA_INITIATION_SOURCE' },
  },
  hasUserSeenToggled: { initial: false, sets: { setIsToggledRequired: 'SET_IF_USER_HAS_SEEN_TOGGLED' } },
  feedBackDisplay: { initial: false, on: ['SET_FEEDBACK_DISPLAY'], owner: 'account' },
  selectedRecordChip: { initial: '', on: ['SET_RECORDS_CHIP'], owner: 'account' },
  selectedAppointmentChip: { initial: '', on: ['SET_APPOINTMENT_CHIP'], owner: 'account' },
  viewHeight: { initial: '' as number | string, sets: { setViewHeight: 'SET_VIEW_HEIGHT' } },
  updateTime: {
    isMixed: true,
    initial: '' as unknown,
    sets: { setUpdateTime: 'SET_UPDATE_TIME' },
    owner: 'account',
  },
} satisfies Record<string, Field>;
