import Star from 'lucide-react-native/icons/star';
import { gold, neutral, teal, yellow } from '@/base/theme/ramps';
import { lineIcon, type Picture } from './picture';

/** The stars of ratings. Yellow alone can't be seen on white, so a given one has a dark edge. Blue ones rate a store. */
export const RatingIcons = {
  ICON_STAR_ON: lineIcon(Star, { color: gold._900, fill: yellow._400, strokeWidth: 1.5 }),
  ICON_STAR_OFF: lineIcon(Star, { color: neutral._400, strokeWidth: 1.5 }),
  ICON_BLUE_STAR_ON: lineIcon(Star, { color: teal._700, fill: teal._700, strokeWidth: 1.5 }),
  ICON_BLUE_STAR_OFF: lineIcon(Star, { color: teal._700, strokeWidth: 1.5 }),
} satisfies Record<string, Picture>;
