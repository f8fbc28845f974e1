import { useSelector } from 'react-redux';
import {
  analyticsAddToCart,
  analyticsRemoveFromCart,
  analyticsUpdateProductQuantity,
} from '@/base/analytics/events/pharmacyCart';
import { ofSession } from '@/base/helpers/sessionBound';
import { getLocalizedText } from '@/base/texts/text';
import { quantityInCart } from '../data/localCart';
import type { PriceTier, PharmacyProduct } from '../data/types';
import { addToCart, mostOf, updateProductQuantityAPI } from '../shared/cart';
import type { Surroundings } from '../shared/surroundings';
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
  /** Several that cost less together. */
  pack?: PriceTier;
  /** The number is from the list of all. */
  isPicked?: boolean;
}

/**
 * How many of a product are in the cart, and how to change that. A press shows at once, wherever the product stands; if
 * the shop refuses, the number goes back and the reason is said.
 */
export function useCartQuantity(product: PharmacyProduct, { section, page, visit = [] }: Surroundings) {
  const { sku } = product;
  const inCart = useSelector(quantityInCart(sku));
  const wanted = wantedQuantities.useOne(sku);

  async function send(quantity: number, { pack, isPicked }: Way) {
    try {
      await (inCart ? updateProductQuantityAPI(sku, quantity) : addToCart(sku, quantity));
      if (inCart) analyticsUpdateProductQuantity(product);
      // The reports hear of the units that have come or gone, and of a number from the list as it is.
      if (quantity < inCart && !isPicked)
        analyticsRemoveFromCart(section, [{ ...product, qty: inCart - quantity }], page, ...visit);
      else {
        const units = isPicked ? quantity : quantity - inCart;
        const unitPrice = pack && pack.price / pack.quantity;
        analyticsAddToCart(section, product, page, units, packName(pack), unitPrice, ...visit);
      }
      return 'changed';
    } catch (error) {
      return tellRefusal(error);
    }
  }

  return {
    name: product.name,
    quantity: wanted ?? inCart,
    most: mostOf(product),
    isChanging: wanted !== undefined,
    change: (quantity: number, way: Way = {}) =>
      ofSession(wantedQuantities.during(sku, quantity, () => send(quantity, way))),
  };
}
export type CartQuantity = ReturnType<typeof useCartQuantity>;
