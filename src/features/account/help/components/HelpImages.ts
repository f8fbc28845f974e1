import ArrowUp from 'lucide-react-native/icons/arrow-up';
import { lineIcon, type Picture } from '@/base/pictures/picture';
import { neutral } from '@/base/theme/colors';

/** Pictures of the help screens. */
export const HelpImages = {
  ARROW_UP_WHITE: lineIcon(ArrowUp, { color: neutral.white }),
} satisfies Record<string, Picture>;
