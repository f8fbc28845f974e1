import Star from 'lucide-react-native/icons/star';
import { gold, neutral, teal, yellow } from '@/base/theme/colors';
import { lineIcon, type Picture } from './picture';

/**
 * The stars of ratings. Selected stars have a dark border, since yellow is hardly visible on white. Blue stars rate the
 * app store.
 */
export const RatingIcons = {
  ICON_STAR_ON: lineIcon(Star, { color: gold._900, fill: yellow._400, strokeWidth: 1.5 }),
  ICON_STAR_OFF: lineIcon(Star, { color: neutral._400, strokeWidth: 1.5 }),
  ICON_BLUE_STAR_ON: lineIcon(Star, { color: teal._700, fill: teal._700, strokeWidth: 1.5 }),
  ICON_BLUE_STAR_OFF: lineIcon(Star, { color: teal._700, strokeWidth: 1.5 }),
} satisfies Record<string, Picture>;
