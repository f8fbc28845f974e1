import type { Appointment } from 'fhir/r4';
import { textOf } from '@/base/analytics/appointment';

/** What the hospital says about ordering the medicines of a visit. Missing texts are empty. */
export function orderTexts(appointment: Appointment) {
  const text = (url: string) => textOf(appointment, url) ?? '';
  return {
    /** A warning, or why nothing can be ordered. */
    message: text('Message'),
    heading: text('preOrderHeaderMessage'),
    description: text('preOrderMessage'),
    contact: text('messageHeaderMobile'),
    phone: text('messageHeaderPhoneNumber'),
  };
}
