import Check from 'lucide-react-native/icons/check';
import Droplet from 'lucide-react-native/icons/droplet';
import Flower from 'lucide-react-native/icons/flower';
import HeartPulse from 'lucide-react-native/icons/heart-pulse';
import Minus from 'lucide-react-native/icons/minus';
import Plus from 'lucide-react-native/icons/plus';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import Ruler from 'lucide-react-native/icons/ruler';
import ShieldAlert from 'lucide-react-native/icons/shield-alert';
import TestTube from 'lucide-react-native/icons/test-tube';
import Weight from 'lucide-react-native/icons/weight';
import { green } from '@/base/theme/ramps';
import { disc, line, sign } from './picture';

/** Pictures of the health profile. */
export const HealthProfileIcons = {
  HEIGHT_SCALE: line(Ruler, { color: green._700, strokeWidth: 1.25 }),
  WEIGHT_SCALE: line(Weight, { color: green._700, strokeWidth: 1.25 }),
  MINUS_BTN: line(Minus),
  PLUS_BTN: line(Plus),
  SYNCED: disc(Check, green._700),
  SYNC_BLUE: line(RefreshCw, { color: green._700 }),
  PROFILE_CREATED: disc(Check, green._700),

  HEALTH: sign(HeartPulse),

  // What the cards are about
  BLOOD: line(Droplet),
  RISKS: line(ShieldAlert),
  ALLERGIES: line(Flower),
  BODY: line(Weight),
  PRESSURE: line(HeartPulse),
  GLUCOSE: line(Droplet),
  LIPIDS: line(TestTube),
};
