import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { legacyTheme } from '@/base/theme/legacy';
import { getStatusStyles } from './profileLook';

const { VERIFIED, VERIFICATION_PENDING, UNDER_REVIEW, REJECTED, INCOMPLETE } = USER_PROFILE_STATUS;
const { colors } = legacyTheme;

// Its colour, ground and tint.
test.each([
  [UNDER_REVIEW, colors.princetonOrange, colors.pendingBg, colors.pendingText],
  [VERIFICATION_PENDING, colors.princetonOrange, colors.pendingBg, colors.pendingText],
  [REJECTED, colors.errorColor, colors.incompleteBg, undefined],
  [VERIFIED, colors.text.addressText, colors.verifiedBg, undefined],
  [INCOMPLETE, undefined, undefined, undefined],
  [undefined, undefined, undefined, undefined],
])('the badge of a profile that is %s', (status, color, backgroundColor, tintColor) => {
  const { textStyle, backgroundStyle, imageStyle } = getStatusStyles(legacyTheme, status);
  expect([textStyle?.color, backgroundStyle?.backgroundColor, imageStyle?.tintColor]).toEqual([
    color,
    backgroundColor,
    tintColor,
  ]);
});
