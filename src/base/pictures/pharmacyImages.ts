import Heart from 'lucide-react-native/icons/heart';
import Info from 'lucide-react-native/icons/info';
import ListChecks from 'lucide-react-native/icons/list-checks';
import Play from 'lucide-react-native/icons/play';
import X from 'lucide-react-native/icons/x';
import { green, neutral, red } from '@/base/theme/ramps';
import { defaultLogo } from './logo';
import { CheckBoxOff, SoftDisc } from './marks';
import { disc, line, type Picture, sign } from './picture';

/** Pictures of the pharmacy. */
export const PharmacyImages = {
  CANCEL: disc(X, red._700),
  INFO: line(Info, { color: neutral.white }),
  CROSS_WHITE: line(X, { color: neutral.white }),
  PLAY_ICON: disc(Play, green._700),
  UNCHECK_CHECKBOX: CheckBoxOff,
  SHADOW_CIRCLE: SoftDisc,
  FAVOURITE: line(Heart, { color: neutral._400 }),
  FAVOURITE_SELECTED: line(Heart, { color: red._700, fill: red._700 }),
  EMPTY_LIST: sign(ListChecks),

  // In place of a picture that is still loading or didn't come
  SMALL_DEFAULT_LOGO: defaultLogo(80, 80),
  LARGE_DEFAULT_LOGO: defaultLogo(160, 160),
  EXTRA_LARGE_DEFAULT_LOGO: defaultLogo(358, 195),
} satisfies Record<string, Picture>;
