import { getAvailableInMinutesValue } from '@/base/analytics/appointment';
import { createEvent } from '@/base/analytics/events';
import { GA_CDM_EVENTS } from '@/base/analytics/names/consultationEvents';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import type { InstantDoctors } from '@/features/doctors/data/instantDoctor';

/** Reports that somebody continues to an instant visit. */
export function continueIsPressed(
  { data: [doctor] = [] }: InstantDoctors,
  screen: string,
  referrer?: string,
) {
  void createEvent(GA_CDM_EVENTS.CONTINUE_CLICKED_INSTANTGP, {
    screen_name: screen,
    page_type: GA_SCREEN_VIEW.INSTANTGP_PAGE,
    pellio_category: GA_SCREEN_VIEW.DOCTOR_CONSULT,
    available_in_minutes: getAvailableInMinutesValue(doctor?.availableOnlineSlot?.startTime),
    referrer_page: referrer,
    doctor_name: doctor?.name,
    speciality: doctor?.specialization,
  });
}
