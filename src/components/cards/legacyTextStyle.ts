import type { LegacyTheme } from '@/base/theme/legacy';
import { textAlignStart } from '@/platform/layoutDirection';

type SizeIn<Name> = Name extends `fontSize${infer Size extends number}` ? Size : never;

/** A text style with a font of the legacy theme, aligned to the side where reading begins. */
export const legacyTextStyle = (
  { fonts, fontSize }: LegacyTheme,
  font: keyof LegacyTheme['fonts']['DAVuved'],
  size: SizeIn<keyof LegacyTheme['fontSize']>,
  color: string,
) => ({ ...fonts.DAVuved[font], ...fontSize[`fontSize${size}`], color, textAlign: textAlignStart as 'left' });
