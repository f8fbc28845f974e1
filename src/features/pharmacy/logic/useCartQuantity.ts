import { useSelector } from 'react-redux';
import {
  analyticsAddToCart,
  analyticsRemoveFromCart,
  analyticsUpdateProductQuantity,
} from '@/base/analytics/events/pharmacyCart';
import { bindToSession } from '@/base/helpers/sessionBound';
import { getLocalizedText } from '@/base/texts/text';
import { quantityInCart } from '../data/localCart';
import type { PriceTier, PharmacyProduct } from '../data/types';
import type { AnalyticsContext } from '../shared/analyticsContext';
import { addToCart, maxQuantityOf, updateProductQuantityAPI } from '../shared/cart';
import { handleAddToCartError } from './handleAddToCartError';
import { rememberLeafletProduct } from './leafletSource';
import { pendingQuantities } from './pendingChanges';

/** The name of a pack in reports, such as "Pack of 3 15% off". A single unit has none. */
export const packName = ({ quantity, discountPercentage }: Partial<PriceTier> = {}) =>
  discountPercentage
    ? [
        getLocalizedText('BundleDeal.pack', { count: quantity }),
        getLocalizedText('BundleDeal.off', { discountPercentage }),
      ].join(' ')
    : undefined;

interface ChangeOptions {
  /** The pack that the buyer has chosen. */
  pack?: PriceTier;
  /** The buyer has chosen the quantity from the list, not with plus or minus. */
  isFromPicker?: boolean;
}

/**
 * Returns the quantity of a product in the cart, and a function to change it. All places on the screen that show the
 * product show a change immediately. If the shop refuses the change, it is undone and the reason is shown.
 * `quantityInOtherLines` are the units in other lines of the cart, such as in another delivery: they don't change.
 */
export function useCartQuantity(
  product: PharmacyProduct,
  { section, page, visit }: AnalyticsContext,
  quantityInOtherLines = 0,
) {
  const { sku } = product;
  const inCart = useSelector(quantityInCart(sku));
  const pendingQuantity = pendingQuantities.useValue(sku);

  async function send(quantity: number, { pack, isFromPicker }: ChangeOptions) {
    try {
      await (inCart ? updateProductQuantityAPI(sku, quantity) : addToCart(sku, quantity));
      if (inCart) analyticsUpdateProductQuantity(product);
      // Reports get the difference. If the quantity was chosen from the list, they get the quantity itself.
      if (quantity < inCart && !isFromPicker)
        analyticsRemoveFromCart({
          section,
          products: [{ ...product, qty: inCart - quantity }],
          page,
          ...visit,
        });
      else {
        rememberLeafletProduct(sku, page);
        const units = isFromPicker ? quantity : quantity - inCart;
        const unitPrice = pack?.price && pack.price / pack.quantity;
        analyticsAddToCart({
          section,
          product,
          page,
          quantity: units,
          bundle: packName(pack),
          unitPrice,
          ...visit,
        });
      }
      return 'changed';
    } catch (error) {
      return handleAddToCartError(error);
    }
  }

  return {
    name: product.name,
    // If the product has several lines, only the shop's answer says which line has changed.
    quantity: quantityInOtherLines ? inCart - quantityInOtherLines : (pendingQuantity ?? inCart),
    maxQuantity: maxQuantityOf(product) - quantityInOtherLines,
    isChanging: pendingQuantity !== undefined,
    change(quantity: number, options: ChangeOptions = {}) {
      const totalQuantity = quantityInOtherLines + quantity;
      return bindToSession(
        pendingQuantities.whilePending(sku, totalQuantity, () => send(totalQuantity, options)),
      );
    },
  };
}
export type CartQuantity = ReturnType<typeof useCartQuantity>;
