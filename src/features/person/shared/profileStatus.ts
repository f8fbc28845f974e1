import type { Patient } from 'fhir/r4';
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { getExtension } from '@/base/helpers/fhir';
import { CommonImages } from '@/base/pictures/commonImages';
import { InsuranceImages } from '@/base/pictures/insuranceImages';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { getLocalizedText } from '@/base/texts/text';

type Status = string | null | undefined;

const { INCOMPLETE_PROFILE, UNDER_REVIEW, REJECTED } = USER_PROFILE_STATUS;

/** The status to show for a profile. An incomplete profile is shown as such, even if the hospital has verified it. */
export const displayedStatus = (patient?: Patient) =>
  getExtension(patient?.extension, 'completeProfile') === false
    ? INCOMPLETE_PROFILE
    : getExtension(patient?.extension, 'status');

export const isProfileUnderReviewOrRejectced = (status: Status) =>
  status === UNDER_REVIEW || status === REJECTED;

/** The text and picture for a profile that is under review or rejected, in place of its content. */
export function titleAndDescriptionForInvalidProfile(status: Status) {
  if (status === UNDER_REVIEW)
    return {
      title: getLocalizedText('PlaceHolderForUnverifiedAndRejectedProfile.underReviewProfileTitle'),
      description: getLocalizedText(
        'PlaceHolderForUnverifiedAndRejectedProfile.underReviewProfileDescription',
      ),
      placeHolderImage: InsuranceImages.PROFILE_UNDER_REVIEW,
    };
  if (status === REJECTED)
    return {
      title: getLocalizedText('PlaceHolderForUnverifiedAndRejectedProfile.rejectedReviewProfileTitle'),
      description: getLocalizedText(
        'PlaceHolderForUnverifiedAndRejectedProfile.rejectedReviewProfileDescription',
      ),
      placeHolderImage: CommonImages.UNVERIFIED_PRFILE_PLACEHOLDER,
    };
  return { title: '', description: '', placeHolderImage: CommonImages.PLACEHOLDER_FAMILY };
}

/**
 * Explains why nothing can be booked for this patient yet, in the hospital's words if there are any. Returns "" if
 * booking is possible.
 */
export function statusMessage(patient?: Patient) {
  const status = getExtension(patient?.extension, 'status')?.toLowerCase();
  if (!isProfileUnderReviewOrRejectced(status)) return '';
  const message = preventLineBreaks(getExtension(patient?.extension, 'profileStatusMessage'));
  return message || titleAndDescriptionForInvalidProfile(status).description;
}
