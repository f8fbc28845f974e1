import { GA_BOOK_APPOINTMENT } from '@/base/analytics/names/bookingEvents';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_CDM_EVENTS } from '@/base/analytics/names/consultationEvents';
import { eventFrom } from '../eventTable';

/** A member of the care programme, and where they press or see something. */
const fields = {
  screen_name: { from: 'screen_name' },
  page_type: { from: 'page_type' },
  pellio_category: GA_TABBAR_EVENT.TELECONSULTATION_CATEGORY,
  referrer_page: { from: 'referrer_page' },
  cdp_user_type: ({ isNewUser }: { isNewUser?: boolean }) => (isNewUser ? 'New' : 'Existing'),
  cdp_type: { from: 'condition' },
} as const;

export const analyticsCdpCardViewed = eventFrom(GA_CDM_EVENTS.CARD_VIEWED, fields);
export const analyticsCdpCardClick = eventFrom(GA_CDM_EVENTS.CARD_CLICK, fields);
export const analyticsCdmBookAppointmentClick = eventFrom(GA_BOOK_APPOINTMENT.BOOK_APPOINTMENT_CLICK, fields);
