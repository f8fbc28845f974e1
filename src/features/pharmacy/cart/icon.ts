import PackageCheck from 'lucide-react-native/icons/package-check';
import ShoppingCart from 'lucide-react-native/icons/shopping-cart';
import { green } from '@/base/theme/ramps';
import { disc } from '@/base/pictures/picture';

export const emptyCart = disc(ShoppingCart, green.medium, green._700);

export const orderPlaced = disc(PackageCheck, green.medium, green._700);
