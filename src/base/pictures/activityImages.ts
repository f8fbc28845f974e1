import Banknote from 'lucide-react-native/icons/banknote';
import FlaskConical from 'lucide-react-native/icons/flask-conical';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import Package from 'lucide-react-native/icons/package';
import Pill from 'lucide-react-native/icons/pill';
import Store from 'lucide-react-native/icons/store';
import { green, neutral, teal } from '@/base/theme/colors';
import { discIcon, lineIcon, type Picture } from './picture';

/** Icons of things that the patient waits for: deliveries, prescriptions, results. */
export const ActivityImages = {
  ORDER: discIcon(Package, neutral.white, green._700),
  PRESCRIPTION: discIcon(Pill, neutral.white, green._700),
  LAB_RESULTS: discIcon(FlaskConical, neutral.white, teal._700),
  CASH: lineIcon(Banknote, { color: green._700 }),
  PHARMACY: lineIcon(Store, { color: green._700 }),
  CHAT: lineIcon(MessageCircle, { color: green._700 }),
} satisfies Record<string, Picture>;
