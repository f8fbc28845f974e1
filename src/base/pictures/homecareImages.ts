import Check from 'lucide-react-native/icons/check';
import Mars from 'lucide-react-native/icons/mars';
import Venus from 'lucide-react-native/icons/venus';
import X from 'lucide-react-native/icons/x';
import { green, red, teal } from '@/base/theme/ramps';
import { disc, line, type Picture } from './picture';

/** Pictures of care at home. */
export const HomecareImages = {
  ICON_GREEN_TICK: disc(Check, green._700),
  ICON_RED_TICK: disc(X, red._700),
  ICON_BLUE_TICK: disc(Check, teal._700),
  MALE_ICON: line(Mars, { color: green._700 }),
  FEMALE_ICON: line(Venus, { color: green._700 }),
} satisfies Record<string, Picture>;
