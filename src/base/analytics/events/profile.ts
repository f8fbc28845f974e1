import type { Patient } from 'fhir/r4';
import { createAdjustEvent, eventKey } from '@/base/analytics/attribution';
import { createEvent } from '@/base/analytics/events';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_PROFILE } from '@/base/analytics/names/profileEvents';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { fbAnalyticsProfileCompletion } from '@/base/analytics/socialEvents';
import { getExtension } from '@/base/helpers/fhir';
import { defineEvent } from '../eventTable';

const onProfilePage = {
  page_type: GA_SCREEN_VIEW.PROFILE_PAGE,
  pellio_category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
};

interface ProfileError {
  error: string;
  errorType: string;
  referrerPage?: string;
  isEdit?: boolean;
}

/** A profile couldn't be saved. `event` is the event for an edited or for a completed profile. */
export const analyticsEditAndCompleteProfileError = (event: string, profileError: ProfileError) =>
  void createEvent(event, {
    screen_name: profileError.isEdit ? GA_SCREEN_VIEW.EDIT_PROFILE : GA_SCREEN_VIEW.COMPLETE_PROFILE,
    ...onProfilePage,
    error: profileError.error,
    err_type: profileError.errorType,
    referrer_page: profileError.referrerPage,
  });

export const analyticsProfileUpdateSuccess = defineEvent(
  GA_PROFILE.PROFILE_UPDATE_SUCCESS,
  { screen_name: GA_SCREEN_VIEW.EDIT_PROFILE, ...onProfilePage, referrer_page: { from: 'referrerPage' } },
  { argumentNames: ['referrerPage'] },
);

/** The user has switched one kind of notification on or off. */
export const analyticsNotificationToggle = defineEvent(GA_PROFILE.NOTIFICATION_TOGGLE, {
  screen_name: GA_SCREEN_VIEW.MY_SETTINGS,
  page_type: GA_SCREEN_VIEW.PROFILE_PAGE,
  option: { from: 'option' },
  selection: { from: 'selection' },
});

/**
 * A profile is complete. Only the account holder's profile counts as a conversion. Callers that know whether this is
 * the account holder pass `isPrimary`, otherwise the record says so.
 */
export function profileCompletedEvents(
  { name, gender, address, extension }: Patient,
  isPrimary = getExtension(extension, 'isPrimary'),
) {
  if (isPrimary) {
    void createAdjustEvent(eventKey.PROFILE_COMPLETED);
    void createEvent(GA_PROFILE.COMPLETE_PROFILE_SUCCESSFUL, {
      name: `${name?.[0]?.given?.[0] ?? ''} ${name?.[0]?.family ?? ''}`,
      gender,
      visa_Type: getExtension(extension, 'visaStatus'),
      nationality: getExtension(extension, 'nationality')?.code,
      city: address?.[0]?.city,
      area: address?.[0]?.text,
      screen_name: 'OTP screen',
      onevelmo_category: 'Velmor core',
    });
  }
  fbAnalyticsProfileCompletion();
}
