import Motorbike from 'lucide-react-native/icons/motorbike';
import Pill from 'lucide-react-native/icons/pill';
import Truck from 'lucide-react-native/icons/truck';
import { lineIcon, mirroredInRTL, type Picture } from '@/base/pictures/picture';
import { green } from '@/base/theme/colors';
import type { GroupKind } from '../shared/cartView';

const ink = { color: green._700 };
const van = mirroredInRTL(lineIcon(Truck, ink));

/** How things come: within the hour, from the pharmacist, or with the van. */
export const deliveryIcons: Record<GroupKind, Picture> = {
  flash: mirroredInRTL(lineIcon(Motorbike, ink)),
  rx: lineIcon(Pill, ink),
  express: van,
  standard: van,
  oos: van,
};
