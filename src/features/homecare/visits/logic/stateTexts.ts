import type { TextKey } from '@/base/texts/text';

/** How a visit stands, by the server's word for it. */
export const stateTexts: Record<string, TextKey | undefined> = {
  BOOKED: 'OrderConfirmation.confirmed',
  STARTED: 'CareVisit.underway',
  COMPLETED: 'CareVisit.over',
  CANCELLED: 'CareVisit.cancelled',
};
