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
import { green } from '@/base/theme/colors';
import { discIcon, lineIcon, topicIcon } from './picture';

/** Icons of the health profile. */
export const HealthProfileIcons = {
  HEIGHT_SCALE: lineIcon(Ruler, { color: green._700, strokeWidth: 1.25 }),
  WEIGHT_SCALE: lineIcon(Weight, { color: green._700, strokeWidth: 1.25 }),
  MINUS_BTN: lineIcon(Minus),
  PLUS_BTN: lineIcon(Plus),
  SYNCED: discIcon(Check, green._700),
  SYNC_BLUE: lineIcon(RefreshCw, { color: green._700 }),
  PROFILE_CREATED: discIcon(Check, green._700),

  HEALTH: topicIcon(HeartPulse),

  // The topics of the cards
  BLOOD: lineIcon(Droplet),
  RISKS: lineIcon(ShieldAlert),
  ALLERGIES: lineIcon(Flower),
  BODY: lineIcon(Weight),
  PRESSURE: lineIcon(HeartPulse),
  GLUCOSE: lineIcon(Droplet),
  LIPIDS: lineIcon(TestTube),
};
