/*
 * Runs each status through both functions of `profileLook` and compares the results with the
 * colours of the legacy theme. The two differ for a verified profile: `profileStatusStyle` gives
 * it the default text colour, while `getStatusStyles` gives it a text colour and a background of
 * its own.
 */
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { legacyTheme } from '@/base/theme/legacy';
import { getStatusStyles, profileStatusStyle } from './profileLook';

const { VERIFIED, VERIFICATION_PENDING, UNDER_REVIEW, REJECTED, INCOMPLETE } = USER_PROFILE_STATUS;
const { colors } = legacyTheme;

// The text and colour of the badge; then the colour, background and tint of the badge as separate styles.
test.each([
  [
    UNDER_REVIEW,
    'Under review',
    colors.princetonOrange,
    colors.princetonOrange,
    colors.pendingBg,
    colors.pendingText,
  ],
  [
    VERIFICATION_PENDING,
    'Under review',
    colors.princetonOrange,
    colors.princetonOrange,
    colors.pendingBg,
    colors.pendingText,
  ],
  [REJECTED, 'Rejected', colors.errorColor, colors.errorColor, colors.incompleteBg, undefined],
  [VERIFIED, '', colors.common.textColor, colors.text.addressText, colors.verifiedBg, undefined],
  [INCOMPLETE, '', colors.common.textColor, undefined, undefined, undefined],
  [undefined, '', colors.common.textColor, undefined, undefined, undefined],
])(
  'the badges of a profile that is %s',
  (status, statusText, statusColor, color, backgroundColor, tintColor) => {
    // Only the text and the colour are compared; the icon and the background may be anything here.
    expect(profileStatusStyle(legacyTheme, status)).toMatchObject({ statusText, statusColor });
    // Styles may be missing altogether, as for an incomplete profile, which gets only an icon. The
    // optional chaining turns them into the `undefined` of the table.
    const { textStyle, backgroundStyle, imageStyle } = getStatusStyles(legacyTheme, status);
    expect([textStyle?.color, backgroundStyle?.backgroundColor, imageStyle?.tintColor]).toEqual([
      color,
      backgroundColor,
      tintColor,
    ]);
  },
);
