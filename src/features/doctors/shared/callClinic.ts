import { openDielpad } from '@/base/helpers/linksOpen';
import { getLocalizedText } from '@/base/texts/text';
import { errorMessageToast } from '@/server/network/toasts';

/** Calls a clinic. Without a number it shows a message that names the clinic to contact. */
export const callClinic = (number: Parameters<typeof openDielpad>[0], name = '') =>
  void openDielpad(number, () =>
    errorMessageToast(`${getLocalizedText('DoctorDetails.contactClinicMsg')} ${name}`),
  );
