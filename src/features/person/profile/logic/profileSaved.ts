import type { Patient } from 'fhir/r4';
import { analyticsProfileUpdateSuccess } from '@/base/analytics/events/profile';
import { ProfileImages } from '@/base/pictures/profileImages';
import type { Picture } from '@/base/pictures/picture';
import { getLocalizedText } from '@/base/texts/text';
import { applyPatient } from '@/features/person/data/profileList';
import { isUnderReview, openProfileStatus } from '@/features/person/shared/openProfileStatus';
import { successToast } from '@/server/network/toasts';

interface Saved {
  isEdit: boolean;
  isEmirateExpired?: boolean;
  referrerPage?: string;
  /** The person may have gone elsewhere meanwhile, and isn't called back. */
  isHere: boolean;
  /** Of the page that says that the changes are being checked. */
  picture?: Picture;
  goOn: () => void;
}

/** Takes over a profile that the server has answered, and says how it stands with it. */
export function profileSaved(answer: Patient, { isEdit, isHere, ...given }: Saved) {
  applyPatient(answer);
  if (isUnderReview(answer)) {
    if (isHere) openProfileStatus(answer, given.picture ?? ProfileImages.REQUEST);
    return;
  }
  if (isEdit) analyticsProfileUpdateSuccess(given.referrerPage);
  const done = isEdit ? 'CompleteProfile.profileDetailsUpdated' : 'CompleteProfile.msgProfileCompleted';
  successToast(getLocalizedText(given.isEmirateExpired ? 'CompleteProfile.EmirateIDUpdated' : done));
  if (isHere) given.goOn();
}
