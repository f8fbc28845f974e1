import ShoppingCart from 'lucide-react-native/icons/shopping-cart';
import { sign } from '@/base/pictures/picture';

export const EMPTY_CART = sign(ShoppingCart);
