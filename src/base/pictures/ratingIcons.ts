import Star from 'lucide-react-native/icons/star';
import { gold, neutral, teal, yellow } from '@/base/theme/ramps';
import { line, type Picture } from './picture';

/** The stars of ratings. Yellow alone can't be seen on white, so a given one has a dark edge. Blue ones rate a store. */
export const RatingIcons = {
  ICON_STAR_ON: line(Star, { color: gold._900, fill: yellow._400, strokeWidth: 1.5 }),
  ICON_STAR_OFF: line(Star, { color: neutral._400, strokeWidth: 1.5 }),
  ICON_BLUE_STAR_ON: line(Star, { color: teal._700, fill: teal._700, strokeWidth: 1.5 }),
  ICON_BLUE_STAR_OFF: line(Star, { color: teal._700, strokeWidth: 1.5 }),
} satisfies Record<string, Picture>;
