import { openDielpad } from '@/base/helpers/linksOpen';
import { getLocalizedText } from '@/base/texts/text';
import { errorMessageToast } from '@/server/network/toasts';

/** Calls a clinic. Of one whose number isn't known the name is said, to ask for there. */
export const callClinic = (number: Parameters<typeof openDielpad>[0], name = '') =>
  void openDielpad(number, () =>
    errorMessageToast(`${getLocalizedText('DoctorDetails.contactClinicMsg')} ${name}`),
  );
