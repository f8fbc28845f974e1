/*
 * Maps the status of a profile to a translated text, either as a plain string or as a `Tag` with
 * an icon and colours. Both ways lower-case the status and look it up in the same `tags` table, so
 * a status missing there has neither a translation nor a tag. The colours come from the table's
 * own `getStyles` if the entry has one, and otherwise from `getStatusStyles`.
 */
import { StyleSheet } from 'react-native';
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { convertStringtoTitleCase } from '@/base/helpers/capitals';
import { CommonImages } from '@/base/pictures/commonImages';
import { getLocalizedText, useText, type TextKey } from '@/base/texts/text';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { useAutomationId } from '../automation/useAutomationId';
import { getStatusStyles } from './profileLook';
import { Tag } from './Tag';

const { VERIFIED, VERIFICATION_PENDING, INCOMPLETE_PROFILE, INCOMPLETE, UNDER_REVIEW, REJECTED } =
  USER_PROFILE_STATUS;

/**
 * Has the same shape as the result of `getStatusStyles`, so that the component can use either one.
 */
const getIncompleteStyles = ({ colors }: LegacyTheme) => ({
  imageSource: CommonImages.INFO_RED,
  imageStyle: { tintColor: colors.errorColor },
  textStyle: { color: colors.errorColor },
  backgroundStyle: { backgroundColor: colors.incompleteBg },
});

/**
 * The keys are compared with a lower-cased status, so an entry is found only if its constant is
 * lower case too.
 */
const tags: Partial<Record<string, { text: TextKey; getStyles?: typeof getIncompleteStyles }>> = {
  [VERIFIED]: { text: 'ProfileStatus.verified' },
  [VERIFICATION_PENDING]: { text: 'ProfileStatus.pending' },
  [UNDER_REVIEW]: { text: 'PlaceHolderForUnverifiedAndRejectedProfile.underReviewProfileStatus' },
  [REJECTED]: { text: 'PlaceHolderForUnverifiedAndRejectedProfile.rejectedProfileStatus' },
  [INCOMPLETE]: { text: 'ProfileStatus.incomplete', getStyles: getIncompleteStyles },
  [INCOMPLETE_PROFILE]: { text: 'ProfileStatus.incomplete', getStyles: getIncompleteStyles },
};

/**
 * The status of a profile as a text in the current language. An unknown status is returned as it is.
 * @public
 */
export function getUserProfileStatus(status?: string | null) {
  // Null and undefined are looked up as an empty text, find no entry and are returned unchanged.
  const tag = tags[status?.toLowerCase() ?? ''];
  return tag ? convertStringtoTitleCase(getLocalizedText(tag.text)) : status;
}

interface Props {
  status?: string;
  /** Automation ids, for screens that have their own. */
  ids?: { image: string; text?: string };
}

/** The status of a person's profile, at the top of their card. Renders nothing for an unknown status. */
export function ProfileStatusTag({ status, ids }: Props) {
  const t = useText();
  const getAutomationProps = useAutomationId();
  const legacy = legacyTheme;
  const state = status?.toLowerCase() ?? '';
  const tag = tags[state];
  if (!tag) return null;
  // The lower-cased `state` is passed on because `getStatusStyles` compares exactly. For an
  // incomplete profile it would give only the pending icon without colours, hence the separate
  // styles in the table.
  const tagStyles = tag.getStyles?.(legacy) ?? getStatusStyles(legacy, state);
  return (
    <Tag
      text={t(tag.text)}
      numberOfLines={2}
      imageID={ids?.image}
      {...getAutomationProps(t(tag.text), ids?.text)}
      leftImage={tagStyles.imageSource}
      style={[styles.tag, tagStyles.backgroundStyle]}
      textStyle={[legacy.fonts.DAVuved.semiBold, legacy.fontSize.fontSize14, tagStyles.textStyle]}
      imageStyle={[styles.image, tagStyles.imageStyle]}
    />
  );
}

/**
 * These override the defaults of `Tag`: the radius of 0 removes its rounding of 4, which leaves
 * only the bottom end corner round.
 */
const styles = StyleSheet.create({
  tag: { minHeight: 30, gap: 6, paddingHorizontal: 12, borderRadius: 0, borderBottomEndRadius: 10 },
  image: { width: 18, height: 18 },
});
