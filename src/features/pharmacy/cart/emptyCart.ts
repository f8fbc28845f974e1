/*
 * Builds the picture of a cart once, when the module loads.
 */
import ShoppingCart from 'lucide-react-native/icons/shopping-cart';
import { topicIcon } from '@/base/pictures/picture';

export const EMPTY_CART = topicIcon(ShoppingCart);
