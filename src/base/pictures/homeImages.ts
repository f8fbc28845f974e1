import Bell from 'lucide-react-native/icons/bell';
import House from 'lucide-react-native/icons/house';
import { Emirates, Globe, SaudiArabia } from './earth';
import { EmiratesFlag, SaudiFlag } from './flags';
import { ArabicLetter, LatinLetter } from './letters';
import { lineIcon, type Picture } from './picture';
import { greetingSky, locationSky } from './scenery';

/** Images of the home screens. */
export const HomeImages = {
  TAB: lineIcon(House),
  BELL: lineIcon(Bell),

  MORNING_BG_IMAGE: greetingSky.morning,
  AFTERNOON_BG_IMAGE: greetingSky.afternoon,
  EVENING_BG_IMAGE: greetingSky.evening,
  NIGHT_BG_IMAGE: greetingSky.night,
  MORNING_LOCATION_BG_IMAGE: locationSky.morning,
  AFTERNOON_LOCATION_BG_IMAGE: locationSky.afternoon,
  EVENING_LOCATION_BG_IMAGE: locationSky.evening,
  NIGHT_LOCATION_BG_IMAGE: locationSky.night,

  // For the selection of country and language
  GLOBE: Globe,
  KSA_MAP: SaudiArabia,
  UAE_MAP: Emirates,
  KSAFLAG: SaudiFlag,
  UAEFLAG: EmiratesFlag,
  FirstAlpSVG: LatinLetter,
  ArabicSVG: ArabicLetter,
} satisfies Record<string, Picture>;
