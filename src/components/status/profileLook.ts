import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { CommonImages } from '@/base/pictures/commonImages';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import type { Picture } from '@/base/pictures/picture';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import type { LegacyTheme } from '@/base/theme/legacy';

type Colors = LegacyTheme['colors'];
type Status = string | null | undefined;

const { VERIFIED, VERIFICATION_PENDING, UNDER_REVIEW, REJECTED } = USER_PROFILE_STATUS;

interface Badge {
  text: TextKey;
  icon: Picture;
  /** An icon without a tint keeps its own colours. */
  getColors: (colors: Colors) => { color: string; background: string; tint?: string };
}

const pending: Badge = {
  text: 'PlaceHolderForUnverifiedAndRejectedProfile.underReviewProfileStatus',
  icon: CommonImages.IC_PENDING,
  getColors: colors => ({
    color: colors.princetonOrange,
    background: colors.pendingBg,
    tint: colors.pendingText,
  }),
};

const rejected: Badge = {
  text: 'PlaceHolderForUnverifiedAndRejectedProfile.rejectedProfileStatus',
  icon: PharmacyImages.CANCEL,
  getColors: colors => ({ color: colors.errorColor, background: colors.incompleteBg }),
};

/** The statuses in which a profile can't be used yet. */
const badges = new Map<Status, Badge>([
  [VERIFICATION_PENDING, pending],
  [UNDER_REVIEW, pending],
  [REJECTED, rejected],
]);

/** @public The badge of a profile's status. Any other status than these has the verified icon and no text. */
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
  const { color, background, tint } = badge.getColors(colors);
  return {
    statusColor: color,
    bgStyle: { backgroundColor: background, borderRadius: 12 },
    statusImg: badge.icon,
    statusImgColor: tint,
    statusText: getLocalizedText(badge.text),
  };
}

/** The same badge as separate styles. Here a verified profile has a badge too. */
export function getStatusStyles({ colors }: LegacyTheme, status: Status) {
  const badge = badges.get(status);
  if (badge) {
    const { color, background, tint } = badge.getColors(colors);
    return {
      imageSource: badge.icon,
      imageStyle: tint ? { tintColor: tint } : undefined,
      textStyle: { color },
      backgroundStyle: { backgroundColor: background },
    };
  }
  if (status !== VERIFIED) return { imageSource: CommonImages.IC_PENDING };
  return {
    imageSource: CommonImages.IC_VERIFIED,
    textStyle: { color: colors.text.addressText },
    backgroundStyle: { backgroundColor: colors.verifiedBg },
  };
}
