/*
 * Assigns a green line icon to each kind of delivery group. The vehicles are mirrored in
 * right-to-left layouts, and the pill isn't, as it has no direction of travel.
 */
import Motorbike from 'lucide-react-native/icons/motorbike';
import Pill from 'lucide-react-native/icons/pill';
import Truck from 'lucide-react-native/icons/truck';
import { lineIcon, mirroredInRTL, type Picture } from '@/base/pictures/picture';
import { green } from '@/base/theme/colors';
import type { GroupKind } from '../shared/cartView';

const options = { color: green._700 };
/**
 * Made once, because three of the kinds share it.
 */
const truckIcon = mirroredInRTL(lineIcon(Truck, options));

/** The icon of each type of delivery. */
export const deliveryIcons: Record<GroupKind, Picture> = {
  flash: mirroredInRTL(lineIcon(Motorbike, options)),
  rx: lineIcon(Pill, options),
  express: truckIcon,
  standard: truckIcon,
  oos: truckIcon,
};
