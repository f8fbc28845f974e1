import BellOff from 'lucide-react-native/icons/bell-off';
import DoorOpen from 'lucide-react-native/icons/door-open';
import Phone from 'lucide-react-native/icons/phone';
import { lineIcon } from '@/base/pictures/picture';
import { green } from '@/base/theme/colors';

const ink = { color: green._700 };

/** For what drivers can be told by a touch, by its id. */
export const instructionIcons = {
  'leave-at-door': lineIcon(DoorOpen, ink),
  'dont-ring': lineIcon(BellOff, ink),
  'call-before': lineIcon(Phone, ink),
};
