import Check from 'lucide-react-native/icons/check';
import Mars from 'lucide-react-native/icons/mars';
import Venus from 'lucide-react-native/icons/venus';
import X from 'lucide-react-native/icons/x';
import { green, red, teal } from '@/base/theme/colors';
import { discIcon, lineIcon, type Picture } from './picture';

/** Icons of care at home. */
export const HomecareImages = {
  ICON_GREEN_TICK: discIcon(Check, green._700),
  ICON_RED_TICK: discIcon(X, red._700),
  ICON_BLUE_TICK: discIcon(Check, teal._700),
  MALE_ICON: lineIcon(Mars, { color: green._700 }),
  FEMALE_ICON: lineIcon(Venus, { color: green._700 }),
} satisfies Record<string, Picture>;
