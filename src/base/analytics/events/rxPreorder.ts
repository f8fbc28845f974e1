/*
 * Defines the event for this switch: most fields are copied from the caller by name, and two flags
 * are translated into words.
 */
import { GA_RX_PREORDER } from '@/base/analytics/names/bookingEvents';
import { defineEvent, copyFields } from '../eventTable';

/** The patient switches the delivery of a visit's medicines on or off. */
export const analyticsRxPreorderToggle = defineEvent(GA_RX_PREORDER.RX_PREORDER_TOGGLE, {
  ...copyFields('referrer_page', 'screen_name', 'page_type'),
  pellio_category: GA_RX_PREORDER.DOCTOR_CONSULT,
  // A missing flag is reported as 'disable'.
  selection: ({ isOn }: { isOn?: boolean }) => (isOn ? 'enable' : 'disable'),
  ...copyFields('booking_id', 'speciality'),
  // Likewise, a visit without the flag counts as in person.
  appointment_mode: ({ isVideo }: { isVideo?: boolean }) =>
    isVideo ? GA_RX_PREORDER.VIDEO_CONSULTATION : GA_RX_PREORDER.IN_PERSON_CONSULTATION,
  ...copyFields('facility_name', 'facility_type', 'doctor_name', 'booking_type'),
});
