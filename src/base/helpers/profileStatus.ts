import type { Patient } from 'fhir/r4';
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { getExtension } from '@/base/helpers/fhir';
import { CommonImages } from '@/base/pictures/commonImages';
import { InsuranceImages } from '@/base/pictures/insuranceImages';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import type { Picture } from '@/base/pictures/picture';
import type { LegacyTheme } from '@/base/theme/legacy';
import { getLocalizedText, type TextKey } from '@/base/texts/text';

type Colors = LegacyTheme['colors'];
type Status = string | null | undefined;

const { VERIFIED, VERIFICATION_PENDING, INCOMPLETE_PROFILE, INCOMPLETE, UNDER_REVIEW, REJECTED } =
  USER_PROFILE_STATUS;

interface Badge {
  text: TextKey;
  icon: Picture;
  /** An icon without a tint keeps its own colours. */
  look: (colors: Colors) => { color: string; ground: string; tint?: string };
}

const pending: Badge = {
  text: 'PlaceHolderForUnverifiedAndRejectedProfile.underReviewProfileStatus',
  icon: CommonImages.IC_PENDING,
  look: colors => ({ color: colors.princetonOrange, ground: colors.pendingBg, tint: colors.pendingText }),
};

const rejected: Badge = {
  text: 'PlaceHolderForUnverifiedAndRejectedProfile.rejectedProfileStatus',
  icon: PharmacyImages.CANCEL,
  look: colors => ({ color: colors.errorColor, ground: colors.incompleteBg }),
};

/** The states in which a profile can't be used yet. */
const badges = new Map<Status, Badge>([
  [VERIFICATION_PENDING, pending],
  [UNDER_REVIEW, pending],
  [REJECTED, rejected],
]);

/** The badge of a profile's state; any other than these shows the verified icon without a text. */
export function profileStatusStyle({ colors }: LegacyTheme, status: Status) {
  const badge = badges.get(status);
  if (!badge)
    return {
      statusColor: colors.common.textColor,
      bgStyle: undefined,
      statusImg: CommonImages.IC_VERIFIED,
      statusImgColor: colors.text.addressText,
      statusText: '',
    };
  const { color, ground, tint } = badge.look(colors);
  return {
    statusColor: color,
    bgStyle: { backgroundColor: ground, borderRadius: 12 },
    statusImg: badge.icon,
    statusImgColor: tint,
    statusText: getLocalizedText(badge.text),
  };
}

/** The same badge as styles of its parts; here a verified profile has one too. */
export function getStatusStyles({ colors }: LegacyTheme, status: Status) {
  const badge = badges.get(status);
  if (badge) {
    const { color, ground, tint } = badge.look(colors);
    return {
      imageSource: badge.icon,
      imageStyle: tint ? { tintColor: tint } : undefined,
      textStyle: { color },
      backgroundStyle: { backgroundColor: ground },
    };
  }
  if (status !== VERIFIED) return { imageSource: CommonImages.IC_PENDING };
  return {
    imageSource: CommonImages.IC_VERIFIED,
    textStyle: { color: colors.text.addressText },
    backgroundStyle: { backgroundColor: colors.verifiedBg },
  };
}

export const isProfileUnderReviewOrRejectced = (status: Status) =>
  status === UNDER_REVIEW || status === REJECTED;

/** What stands in place of the content that such a profile can't have. */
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

/** Why somebody can't be booked for yet, in the hospital's words if it has any; "" when they can. */
export function statusMessage(patient?: Patient) {
  const status = getExtension(patient?.extension, 'status')?.toLowerCase();
  if (!isProfileUnderReviewOrRejectced(status)) return '';
  const message: string | undefined = getExtension(patient?.extension, 'profileStatusMessage');
  return message || titleAndDescriptionForInvalidProfile(status).description;
}

const labels = new Map<string, string>([
  [VERIFIED, 'Verified'],
  [VERIFICATION_PENDING, 'Verification Pending'],
  [INCOMPLETE_PROFILE, 'Incomplete Profile'],
  [INCOMPLETE, 'Incomplete Profile'],
  [UNDER_REVIEW, 'Under Review'],
  [REJECTED, 'Rejected'],
]);

/** A profile's state as a label, the same in both languages. One that isn't known is its own label. */
export const getUserProfileStatus = <Given extends Status>(status: Given): Given | string =>
  labels.get(status?.toLowerCase() ?? '') ?? status;
