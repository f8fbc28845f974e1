import type { OrbiskTheme } from '@/common/theme/orbisk';

export interface BadgeType {
  backgroundColor?: string;
  color?: string;
}

/** Each with the colours it is made of: the group, its strong and its light shade. */
const grounds = {
  BLUE: ['primaryBlueColors', '_700', 'off'],
  GREEN: ['primaryGreenColors', '_700', 'off'],
  ROYAL_BLUE: ['primaryRoyalDarkColors', '_800', 'off'],
  RED: ['secondaryFirstColors', '_700', '_50'],
  ORANGE: ['secondarySecondColors', '_700', '_50'],
  GOLD: ['accentFirstColors', '_800', '_50'],
  YELLOW: ['accentThirdColors', '_600', '_50'],
  TEAL: ['accentSecondColors', '_700', '_50'],
  DARK_BLUE: ['neutralColors', '_700', '_50'],
} as const satisfies Record<string, readonly [keyof OrbiskTheme['colors'], string, string]>;

export type BadgeTypeName = `${keyof typeof grounds}_${'SOLID' | 'SUBTLE'}`;

/** The looks of a badge: white on a strong colour, or that colour on a light shade of its own. */
export function BadgeTypes(theme?: OrbiskTheme | null) {
  const colors = (theme?.colors ?? {}) as Partial<Record<string, Record<string, string>>>;
  const white = colors.neutralColors?.white;
  const types = Object.entries(grounds).flatMap(([name, [group, strong, light]]) => [
    [`${name}_SOLID`, { backgroundColor: colors[group]?.[strong], color: white }],
    [`${name}_SUBTLE`, { backgroundColor: colors[group]?.[light], color: colors[group]?.[strong] }],
  ]);
  return Object.fromEntries(types) as Record<BadgeTypeName, BadgeType>;
}
