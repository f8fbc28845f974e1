/*
 * Makes three shared pictures from two Lucide icons: the cart goes through both line and sign.
 */
import PackageCheck from 'lucide-react-native/icons/package-check';
import ShoppingCart from 'lucide-react-native/icons/shopping-cart';
import { line, sign } from '@/base/pictures/picture';

export const cartIcon = line(ShoppingCart);

export const emptyCart = sign(ShoppingCart);

export const orderPlaced = sign(PackageCheck);
