import { StyleSheet } from 'react-native';
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { convertStringtoTitleCase } from '@/base/helpers/capitals';
import { getStatusStyles } from './profileLook';
import { CommonImages } from '@/base/pictures/commonImages';
import { getLocalizedText, useText, type TextKey } from '@/base/texts/text';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { Tag } from './Tag';
import { useAutomationId } from '../automation/useAutomationId';

const { VERIFIED, VERIFICATION_PENDING, INCOMPLETE_PROFILE, INCOMPLETE, UNDER_REVIEW, REJECTED } =
  USER_PROFILE_STATUS;

const incomplete = ({ colors }: LegacyTheme) => ({
  imageSource: CommonImages.INFO_RED,
  imageStyle: { tintColor: colors.errorColor },
  textStyle: { color: colors.errorColor },
  backgroundStyle: { backgroundColor: colors.incompleteBg },
});

const tags: Partial<Record<string, { text: TextKey; look?: typeof incomplete }>> = {
  [VERIFIED]: { text: 'ProfileStatus.verified' },
  [VERIFICATION_PENDING]: { text: 'ProfileStatus.pending' },
  [UNDER_REVIEW]: { text: 'PlaceHolderForUnverifiedAndRejectedProfile.underReviewProfileStatus' },
  [REJECTED]: { text: 'PlaceHolderForUnverifiedAndRejectedProfile.rejectedProfileStatus' },
  [INCOMPLETE]: { text: 'ProfileStatus.incomplete', look: incomplete },
  [INCOMPLETE_PROFILE]: { text: 'ProfileStatus.incomplete', look: incomplete },
};

/**
 * The same state as a label, in the language in use. One that isn't known is its own label.
 * @public
 */
export function getUserProfileStatus(status?: string | null) {
  const tag = tags[status?.toLowerCase() ?? ''];
  return tag ? convertStringtoTitleCase(getLocalizedText(tag.text)) : status;
}

interface Props {
  status?: string;
  /** For test tools that know this page by names of its own. */
  ids?: { image: string; text?: string };
}

/** How far a person's profile has come, at the top of their card. Nothing for a state that isn't known. */
export function ProfileStatusTag({ status, ids }: Props) {
  const t = useText();
  const identify = useAutomationId();
  const legacy = legacyTheme;
  const state = status?.toLowerCase() ?? '';
  const tag = tags[state];
  if (!tag) return null;
  const look = tag.look?.(legacy) ?? getStatusStyles(legacy, state);
  return (
    <Tag
      text={t(tag.text)}
      numberOfLines={2}
      imageID={ids?.image}
      {...identify(t(tag.text), ids?.text)}
      leftImage={look.imageSource}
      style={[styles.tag, look.backgroundStyle]}
      textStyle={[legacy.fonts.DAVuved.semiBold, legacy.fontSize.fontSize14, look.textStyle]}
      imageStyle={[styles.image, look.imageStyle]}
    />
  );
}

const styles = StyleSheet.create({
  tag: { minHeight: 30, gap: 6, paddingHorizontal: 12, borderRadius: 0, borderBottomEndRadius: 10 },
  image: { width: 18, height: 18 },
});
