import type { OrbiskTheme } from '@/base/theme/orbisk';

/** The styles of the picker's toasts. */
export const imagePickerStyles = ({ colors, typography }: OrbiskTheme) => ({
  imageStyle: {
    width: 20,
    height: 20,
    alignSelf: 'center',
    tintColor: colors.neutralColors.white,
  } as const,
  customMessageStyle: typography.strong_14_bold,
  customContainerStyle: { paddingHorizontal: 14 },
});
