import type { Patient } from 'fhir/r4';
import { analyticsProfileUpdateSuccess } from '@/base/analytics/events/profile';
import { getExtension } from '@/base/helpers/fhir';
import type { Picture } from '@/base/pictures/picture';
import { ProfileImages } from '@/base/pictures/profileImages';
import { getLocalizedText } from '@/base/texts/text';
import { storeEditedProfile } from '@/features/person/data/profileList';
import { isUnderReview, openProfileStatus } from '@/features/person/shared/openProfileStatus';
import { successToast } from '@/server/network/toasts';
import { documentKindOf, RESIDENCE } from './documentKinds';
import { getRecordedDocument } from './documentRecord';

interface Options {
  /** The id with which a profile was completed. The answer can have another one. */
  formerId?: string;
  isEdit: boolean;
  isEmirateExpired?: boolean;
  referrerPage?: string;
  /** Whether the user is still on the form. If not, no other screen opens. */
  isOnForm: boolean;
  /** The picture of the page that says that the changes are under review. */
  picture?: Picture;
  onFinished: () => void;
}

/**
 * Stores the profile from the server's answer, and tells the user whether it is saved or under review. A completed
 * profile is enough for the page that required it, even while the hospital still checks an earlier change.
 */
export function finishSavingProfile(answer: Patient, { isEdit, isOnForm, ...rest }: Options) {
  storeEditedProfile(answer, rest.formerId);
  const isCompleted = !isEdit && getExtension(answer.extension, 'completeProfile') === true;
  if (isUnderReview(answer) && !isCompleted) {
    if (isOnForm) openProfileStatus(answer, rest.picture ?? ProfileImages.REQUEST);
    return;
  }
  if (isEdit) analyticsProfileUpdateSuccess(rest.referrerPage);
  // Any document can be renewed, also by a document of another kind.
  const { visaStatus = RESIDENCE } = getRecordedDocument(answer);
  const isEmiratesId = documentKindOf(visaStatus) === 'emiratesId';
  const message = isEdit ? 'CompleteProfile.profileDetailsUpdated' : 'CompleteProfile.msgProfileCompleted';
  successToast(
    getLocalizedText(rest.isEmirateExpired && isEmiratesId ? 'CompleteProfile.EmirateIDUpdated' : message),
  );
  if (isOnForm) rest.onFinished();
}
