import type { OrbiskTheme } from '@/base/theme/orbisk';

export interface BadgeType {
  backgroundColor?: string;
  color?: string;
}

/**
 * Each with the colours it is made of: the group, its strong and its light shade. White on the palest groups, and they
 * on white, are too faint to read.
 */
const grounds = {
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

export type BadgeTypeName = `${keyof typeof grounds}_${'SOLID' | 'SUBTLE'}`;

/** The looks of a badge: white on a strong colour, or that colour on a light shade of its own; black on a pale one. */
export function BadgeTypes(theme?: OrbiskTheme | null) {
  const colors = (theme?.colors ?? {}) as Partial<Record<string, Record<string, string>>>;
  const { white, _900: black } = colors.neutralColors ?? {};
  const types = Object.entries(grounds).flatMap(([name, [group, strong, light, pale]]) => [
    [`${name}_SOLID`, { backgroundColor: colors[group]?.[strong], color: pale ? black : white }],
    [
      `${name}_SUBTLE`,
      { backgroundColor: colors[group]?.[light], color: pale ? black : colors[group]?.[strong] },
    ],
  ]);
  return Object.fromEntries(types) as Record<BadgeTypeName, BadgeType>;
}
