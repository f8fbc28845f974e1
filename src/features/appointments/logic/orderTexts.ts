import type { Appointment } from 'fhir/r4';
import { getExtension, type ExtensionUrlWithField } from '@/base/helpers/fhir';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';

/** The hospital's texts about ordering the medicines of a visit. Missing texts are empty. */
export function orderTexts(appointment: Appointment) {
  const text = (url: ExtensionUrlWithField<'valueString'>) =>
    preventLineBreaks(getExtension(appointment.extension, url));
  return {
    /** A warning, or the reason why nothing can be ordered. */
    message: text('Message'),
    heading: text('preOrderHeaderMessage'),
    description: text('preOrderMessage'),
    contact: text('messageHeaderMobile'),
    phone: getExtension(appointment.extension, 'messageHeaderPhoneNumber') ?? '',
  };
}
