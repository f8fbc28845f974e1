import { textStart } from '@/platform/layoutDirection';
import type { LegacyTheme } from '@/base/theme/legacy';

type SizeIn<Name> = Name extends `fontSize${infer Size extends number}` ? Size : never;

/** A text style in the letters of the legacy theme, aligned to the side where reading begins. */
export const letters = (
  { fonts, fontSize }: LegacyTheme,
  face: keyof LegacyTheme['fonts']['DAVuved'],
  size: SizeIn<keyof LegacyTheme['fontSize']>,
  color: string,
) => ({ ...fonts.DAVuved[face], ...fontSize[`fontSize${size}`], color, textAlign: textStart as 'left' });
