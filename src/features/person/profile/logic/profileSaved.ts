import type { Patient } from 'fhir/r4';
import { analyticsProfileUpdateSuccess } from '@/base/analytics/events/profile';
import { getExtension } from '@/base/helpers/fhir';
import { ProfileImages } from '@/base/pictures/profileImages';
import type { Picture } from '@/base/pictures/picture';
import { getLocalizedText } from '@/base/texts/text';
import { applyPatient } from '@/features/person/data/profileList';
import { isUnderReview, openProfileStatus } from '@/features/person/shared/openProfileStatus';
import { successToast } from '@/server/network/toasts';
import { kindOf, RESIDENCE } from './documentKinds';
import { documentFrom } from './documentRecord';

interface Saved {
  isEdit: boolean;
  isEmirateExpired?: boolean;
  referrerPage?: string;
  /** Whether the user is still on the form. If not, no other screen opens. */
  isHere: boolean;
  /** The picture of the page that says that the changes are under review. */
  picture?: Picture;
  goOn: () => void;
}

/**
 * Stores the profile that the server has answered, and says whether it is saved or under review. A completed profile is
 * enough for the page that asked for it, also while the hospital still checks an earlier change.
 */
export function profileSaved(answer: Patient, { isEdit, isHere, ...given }: Saved) {
  applyPatient(answer);
  const isCompleted = !isEdit && getExtension(answer.extension, 'completeProfile') === true;
  if (isUnderReview(answer) && !isCompleted) {
    if (isHere) openProfileStatus(answer, given.picture ?? ProfileImages.REQUEST);
    return;
  }
  if (isEdit) analyticsProfileUpdateSuccess(given.referrerPage);
  // Any document can be renewed, also by one of another kind.
  const { visaStatus = RESIDENCE } = documentFrom(answer);
  const isEmiratesId = kindOf(visaStatus) === 'emiratesId';
  const done = isEdit ? 'CompleteProfile.profileDetailsUpdated' : 'CompleteProfile.msgProfileCompleted';
  successToast(
    getLocalizedText(given.isEmirateExpired && isEmiratesId ? 'CompleteProfile.EmirateIDUpdated' : done),
  );
  if (isHere) given.goOn();
}
