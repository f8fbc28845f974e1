import BellOff from 'lucide-react-native/icons/bell-off';
import DoorOpen from 'lucide-react-native/icons/door-open';
import Phone from 'lucide-react-native/icons/phone';
import { lineIcon } from '@/base/pictures/picture';
import { green } from '@/base/theme/colors';

const options = { color: green._700 };

/** The icons of the instructions for the driver that can be chosen with one press, by their ids. */
export const instructionIcons = {
  'leave-at-door': lineIcon(DoorOpen, options),
  'dont-ring': lineIcon(BellOff, options),
  'call-before': lineIcon(Phone, options),
};
