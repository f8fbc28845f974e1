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
import { addToCart, maxQuantityOf, updateProductQuantityAPI } from '../shared/cart';
import type { AnalyticsContext } from '../shared/analyticsContext';
import { noteFromLeaflet } from './fromLeaflet';
import { tellRefusal } from './tellRefusal';
import { wantedQuantities } from './wanted';

/** "Pack of 3 15% off", as the reports call it. One of a product is no pack. */
export const packName = ({ quantity, discountPercentage }: Partial<PriceTier> = {}) =>
  discountPercentage
    ? [
        getLocalizedText('BundleDeal.pack', { count: quantity }),
        getLocalizedText('BundleDeal.off', { discountPercentage }),
      ].join(' ')
    : undefined;

interface Way {
  /** The pack that was chosen. */
  pack?: PriceTier;
  /** The quantity was chosen from the list, not with plus or minus. */
  isPicked?: boolean;
}

/**
 * The quantity of a product in the cart, and the function to change it. A change is shown at once, wherever the product
 * is on the screen. If the shop refuses it, it is undone and the reason is shown.
 * `others` is how many of them stand in other lines of the cart, as in another delivery: they stay.
 */
export function useCartQuantity(
  product: PharmacyProduct,
  { section, page, visit }: AnalyticsContext,
  others = 0,
) {
  const { sku } = product;
  const inCart = useSelector(quantityInCart(sku));
  const wanted = wantedQuantities.useOne(sku);

  async function send(quantity: number, { pack, isPicked }: Way) {
    try {
      await (inCart ? updateProductQuantityAPI(sku, quantity) : addToCart(sku, quantity));
      if (inCart) analyticsUpdateProductQuantity(product);
      // Reports get the difference, but for a quantity from the list the quantity itself.
      if (quantity < inCart && !isPicked)
        analyticsRemoveFromCart({
          section,
          products: [{ ...product, qty: inCart - quantity }],
          page,
          ...visit,
        });
      else {
        noteFromLeaflet(sku, page);
        const units = isPicked ? quantity : quantity - inCart;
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
      return tellRefusal(error);
    }
  }

  return {
    name: product.name,
    // Of several lines only the shop's answer says which one has changed.
    quantity: others ? inCart - others : (wanted ?? inCart),
    most: maxQuantityOf(product) - others,
    isChanging: wanted !== undefined,
    change(quantity: number, way: Way = {}) {
      const sum = others + quantity;
      return bindToSession(wantedQuantities.during(sku, sum, () => send(sum, way)));
    },
  };
}
export type CartQuantity = ReturnType<typeof useCartQuantity>;
