import { textStart } from '@/platform/layoutDirection';
import type { LegacyTheme } from '@/common/theme/legacy';

/** A text style in the letters of the legacy theme, aligned to the side where reading begins. */
export const letters = (
  { fonts }: LegacyTheme,
  face: keyof LegacyTheme['fonts']['DAVuved'],
  fontSize: number,
  color: string,
) => ({ ...fonts.DAVuved[face], fontSize, color, textAlign: textStart as 'left' });
