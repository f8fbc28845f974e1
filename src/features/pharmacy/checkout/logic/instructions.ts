import BellOff from 'lucide-react-native/icons/bell-off';
import DoorOpen from 'lucide-react-native/icons/door-open';
import Phone from 'lucide-react-native/icons/phone';
import { line, type Picture } from '@/base/pictures/picture';
import type { TextKey } from '@/base/texts/text';
import { green } from '@/base/theme/ramps';

const ink = { color: green._700 };

/** What drivers can be told by a touch. */
export const instructions = [
  { id: 'leave-at-door', title: 'Driver.leaveAtDoor', icon: line(DoorOpen, ink) },
  { id: 'dont-ring', title: 'Driver.dontRing', icon: line(BellOff, ink) },
  { id: 'call-before', title: 'Driver.callBefore', icon: line(Phone, ink) },
] as const satisfies { id: string; title: TextKey; icon: Picture }[];

export const LONGEST_NOTE = 120;
