import Banknote from 'lucide-react-native/icons/banknote';
import FlaskConical from 'lucide-react-native/icons/flask-conical';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import Package from 'lucide-react-native/icons/package';
import Pill from 'lucide-react-native/icons/pill';
import Store from 'lucide-react-native/icons/store';
import { green, neutral, teal } from '@/base/theme/ramps';
import { disc, line, type Picture } from './picture';

/** Pictures of what somebody waits for: deliveries, prescriptions, results. */
export const ActivityImages = {
  ORDER: disc(Package, neutral.white, green._700),
  PRESCRIPTION: disc(Pill, neutral.white, green._700),
  LAB_RESULTS: disc(FlaskConical, neutral.white, teal._700),
  CASH: line(Banknote, { color: green._700 }),
  PHARMACY: line(Store, { color: green._700 }),
  CHAT: line(MessageCircle, { color: green._700 }),
} satisfies Record<string, Picture>;
