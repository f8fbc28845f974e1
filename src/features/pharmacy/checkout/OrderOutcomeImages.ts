import PackageCheck from 'lucide-react-native/icons/package-check';
import PackageX from 'lucide-react-native/icons/package-x';
import { discIcon, topicIcon } from '@/base/pictures/picture';
import { red } from '@/base/theme/colors';

/** The pictures for the results of an order. */
export const OrderOutcomeImages = {
  ICON_ORDERPLACED: topicIcon(PackageCheck),
  ICON_ORDERFAILED: discIcon(PackageX, red._50, red._700),
};
