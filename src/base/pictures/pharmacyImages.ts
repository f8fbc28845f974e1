import Heart from 'lucide-react-native/icons/heart';
import Info from 'lucide-react-native/icons/info';
import ListChecks from 'lucide-react-native/icons/list-checks';
import Play from 'lucide-react-native/icons/play';
import X from 'lucide-react-native/icons/x';
import { green, neutral, red } from '@/base/theme/colors';
import { createLogoPlaceholder } from './logo';
import { CheckBoxOff, SoftDisc } from './marks';
import { discIcon, lineIcon, type Picture, topicIcon } from './picture';

/** Images of the pharmacy. */
export const PharmacyImages = {
  CANCEL: discIcon(X, red._700),
  INFO: lineIcon(Info, { color: neutral.white }),
  CROSS_WHITE: lineIcon(X, { color: neutral.white }),
  PLAY_ICON: discIcon(Play, green._700),
  UNCHECK_CHECKBOX: CheckBoxOff,
  SHADOW_CIRCLE: SoftDisc,
  FAVOURITE: lineIcon(Heart, { color: neutral._400 }),
  FAVOURITE_SELECTED: lineIcon(Heart, { color: red._700, fill: red._700 }),
  EMPTY_LIST: topicIcon(ListChecks),

  // Placeholders for images that are loading or missing
  SMALL_DEFAULT_LOGO: createLogoPlaceholder(80, 80),
  LARGE_DEFAULT_LOGO: createLogoPlaceholder(160, 160),
  EXTRA_LARGE_DEFAULT_LOGO: createLogoPlaceholder(358, 195),
} satisfies Record<string, Picture>;
