import ShoppingCart from 'lucide-react-native/icons/shopping-cart';
import { disc } from '@/base/pictures/picture';
import { green } from '@/base/theme/ramps';

export const EMPTY_CART = disc(ShoppingCart, green.medium, green._700);
