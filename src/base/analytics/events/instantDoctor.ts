import { GA_CDM_EVENTS, INSTANT_GP } from '@/base/analytics/names/consultationEvents';
import { GA_LOG_EVENT_HOME, INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { GA_LOG_EVENT_DOD } from '@/base/analytics/names/pharmacyEvents';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { getAvailableInMinutesValue } from '../appointment';
import { defineComputedEvent, defineEvent } from '../eventTable';

const pellio_category = GA_SCREEN_VIEW.DOCTOR_CONSULT;

/** The banner on the home page that leads to the doctor who is free now. */
const homeBanner = {
  screen_name: INITIATION_SOURCES.EPHARMACY_HOMEPAGE,
  page_type: 'homepage',
  pellio_category,
} as const;
export const analyticsInstantBannerClick = defineEvent(GA_LOG_EVENT_DOD.BANNER_CLICK, homeBanner);
export const analyticsInstantBannerSeen = defineEvent(
  GA_LOG_EVENT_HOME.BANNER_IMPRESSION,
  { ...INSTANT_GP, ...homeBanner },
  { argumentNames: [], to: ['appAnalytics'] },
);

interface Doctor {
  name?: string;
  specialization?: string;
  availableOnlineSlot?: { startTime?: string };
}

/** The patient continues to the doctor who is free now. */
export const analyticsInstantContinue = defineComputedEvent(
  GA_CDM_EVENTS.CONTINUE_CLICKED_INSTANTGP,
  (doctor: Doctor | undefined, screen_name: string, referrer_page?: string) => ({
    screen_name,
    page_type: GA_SCREEN_VIEW.INSTANTGP_PAGE,
    pellio_category,
    available_in_minutes: getAvailableInMinutesValue(doctor?.availableOnlineSlot?.startTime),
    referrer_page,
    doctor_name: doctor?.name,
    speciality: doctor?.specialization,
  }),
);

/** No doctor was found. */
export const analyticsInstantError = defineEvent(GA_LOG_EVENT_DOD.WELCOME_CONTINUE_CLICK_ERROR, {
  screen_name: GA_SCREEN_VIEW.INSTANT_GP_INFORMATION,
});

/** The patient would rather book a later appointment. */
export const analyticsBookLater = defineEvent(GA_LOG_EVENT_DOD.BOOK_LATER_CLICK, {
  screen_name: GA_SCREEN_VIEW.INSTANTGP_CONSULTATION,
});
