import type { Field } from '../../fields';

/** What the app has already shown or asked, and what the user has chosen. */
export const seenFields = {
  isOnboardingDisplayed: {
    initial: false,
    sets: { setOnboardingDisplayed: 'SET_ONBOARDING_DISPLAY' },
    owner: 'everyone',
  },
  isKSAOnBoardingDisplayed: {
    initial: false,
    sets: { setKSAOnboardingDisplayed: 'SET_WALKTHROUGH_DISPLAY' },
    owner: 'everyone',
  },
  isNotificationEnabled: {
    initial: false,
    sets: { setNotificationDeniedPermission: 'SET_NOTIFICATION_DENIED_PERMISSION' },
    owner: 'everyone',
  },
  isNotificationPermissionAsked: {
    initial: false,
    // The leading space is part of the action type.
    sets: { setIsNotificationPermissionAsked: ' SET_NOTIFICATION_PERMISSION_ASKED' },
    owner: 'everyone',
  },
  isAnimationDisplayed: {
    initial: false,
    sets: { setOnAnimationDisplayed: 'SET_ANIMATION_DISPLAY' },
    owner: 'everyone',
  },
  gaInitiationSource: {
    isMixed: true,
    initial: '' as '' | { initiationSource: string },
    sets: { setGAInitiationSource: 'SET_GA_INITIATION_SOURCE' },
    owner: 'everyone',
  },
  hasUserSeenToggled: {
    initial: false,
    sets: { setIsToggledRequired: 'SET_IF_USER_HAS_SEEN_TOGGLED' },
    owner: 'everyone',
  },
  feedBackDisplay: { initial: false, on: ['SET_FEEDBACK_DISPLAY'] },
  selectedRecordChip: { initial: '', on: ['SET_RECORDS_CHIP'] },
  selectedAppointmentChip: { initial: '', on: ['SET_APPOINTMENT_CHIP'] },
  viewHeight: {
    initial: '' as number | string,
    sets: { setViewHeight: 'SET_VIEW_HEIGHT' },
    owner: 'everyone',
  },
  updateTime: {
    isMixed: true,
    initial: '' as unknown,
    sets: { setUpdateTime: 'SET_UPDATE_TIME' },
  },
} satisfies Record<string, Field>;
