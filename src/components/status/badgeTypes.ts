import type { OrbiskTheme } from '@/base/theme/orbisk';

export interface BadgeType {
  backgroundColor?: string;
  color?: string;
}

/**
 * The colours of each badge: the group in the theme, its strong shade and its light shade. On `pale` groups the text is
 * black, since white text on them, or their colour on white, would be hard to read.
 */
const colorGroups = {
  BLUE: ['primaryBlueColors', '_700', 'off'],
  GREEN: ['primaryGreenColors', '_700', 'off'],
  ROYAL_BLUE: ['primaryRoyalDarkColors', '_800', 'off'],
  RED: ['secondaryFirstColors', '_700', '_50'],
  ORANGE: ['secondarySecondColors', '_700', '_50', 'pale'],
  GOLD: ['accentFirstColors', '_800', '_50', 'pale'],
  YELLOW: ['accentThirdColors', '_600', '_50', 'pale'],
  TEAL: ['accentSecondColors', '_700', '_50', 'pale'],
  DARK_BLUE: ['neutralColors', '_700', '_50'],
} as const satisfies Record<string, readonly [keyof OrbiskTheme['colors'], string, string, 'pale'?]>;

export type BadgeTypeName = `${keyof typeof colorGroups}_${'SOLID' | 'SUBTLE'}`;

/** The styles of all badges: white text on the strong shade, or the strong shade on the light one; black if `pale`. */
export function BadgeTypes(theme?: OrbiskTheme | null) {
  const colors = (theme?.colors ?? {}) as Partial<Record<string, Record<string, string>>>;
  const { white, _900: black } = colors.neutralColors ?? {};
  const types = Object.entries(colorGroups).flatMap(([name, [group, strong, light, pale]]) => [
    [`${name}_SOLID`, { backgroundColor: colors[group]?.[strong], color: pale ? black : white }],
    [
      `${name}_SUBTLE`,
      { backgroundColor: colors[group]?.[light], color: pale ? black : colors[group]?.[strong] },
    ],
  ]);
  return Object.fromEntries(types) as Record<BadgeTypeName, BadgeType>;
}
