import ShoppingCart from 'lucide-react-native/icons/shopping-cart';
import { line } from '@/base/pictures/picture';

export const cartIcon = line(ShoppingCart);
