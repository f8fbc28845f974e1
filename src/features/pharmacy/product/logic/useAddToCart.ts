import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { analyticsAddToCartOptics } from '@/base/analytics/events/optics';
import { store } from '@/base/store/store';
import { useMutation } from '@/server/network/useMutation';
import { quantityInCart, type CartLine } from '../../data/localCart';
import type { PriceTier, PharmacyProduct, ProductDetails } from '../../data/types';
import { handleAddToCartError } from '../../logic/handleAddToCartError';
import { rememberLeafletProduct } from '../../logic/leafletSource';
import { needsPrescription } from '../../logic/needsPrescription';
import { packsOf } from '../../logic/packs';
import { packName, useCartQuantity } from '../../logic/useCartQuantity';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { addToCartAPI, type UnavailableProductsError } from '../../shared/cart';
import { getLens, toCartLines, subtractLines } from './lenses';
import type { Lenses } from './useLenses';

export interface AddedProducts {
  /** The product itself, or the lenses for both eyes. */
  products: readonly PharmacyProduct[];
  /** Set if the shop has left out some of the products. */
  refusal?: UnavailableProductsError;
}

interface Options {
  product: ProductDetails;
  lenses: Lenses;
  analyticsContext: AnalyticsContext;
  /** Called if the buyer hasn't selected a power for the lenses. */
  onPowerMissing: () => void;
  onAdded: () => void;
}

/** Adds a product to the cart from its page: a single unit, a pack, or a lens for each eye. */
export function useAddToCart({ product, lenses, analyticsContext, onPowerMissing, onAdded }: Options) {
  const { isFocused } = useNavigation();
  const [isPackSheetOpen, setIsPackSheetOpen] = useState(false);
  /** The products that were just added, as long as their sheet is open. */
  const [addedProducts, setAddedProducts] = useState<AddedProducts>();
  /**
   * Lenses that were added while the lens for the other eye was sold out. They aren't added again when the buyer
   * selects another power for the other eye.
   */
  const [addedLenses, setAddedLenses] = useState<readonly CartLine[]>([]);
  const cart = useCartQuantity(product, analyticsContext);
  const packs = packsOf(product, cart.quantity);

  const add = useMutation(async (pack?: PriceTier) => {
    const { quantity } = pack ?? { quantity: 1 };
    const powers = lenses.validatePowers();
    if (!powers) return onPowerMissing();
    const result = lenses.isOptical
      ? await addLenses(powers, quantity, pack)
      : await cart.change(cart.quantity + quantity, { pack });
    if (result === 'changed') onAdded();
    // Opens the sheet with other products, even if some products were left out. The sheet doesn't open for prescription
    // medicines, or if the buyer has left the page.
    if (needsPrescription(product) || !result || !isFocused()) return;
    setAddedProducts({
      products: lenses.isOptical ? powers.map(power => getLens(product, power)) : [product],
      refusal: result === 'changed' ? undefined : result,
    });
  });

  /** Each power is a separate product. */
  async function addLenses(powers: readonly string[], quantity: number, pack?: PriceTier) {
    const lines = toCartLines(product, powers, quantity);
    // The buyer may have removed some lenses from the cart meanwhile.
    const lensesInCart = addedLenses.filter(({ sku }) => quantityInCart(sku)(store.getState()));
    const missingLines = subtractLines(lines, lensesInCart);
    try {
      if (missingLines.length) await addToCartAPI(missingLines);
      setAddedLenses([]);
    } catch (error) {
      const refusal = handleAddToCartError(error);
      if (refusal) setAddedLenses(lines.filter(({ sku }) => !refusal.unavailableSkus.includes(sku)));
      return refusal;
    }
    rememberLeafletProduct(product.sku, analyticsContext.page);
    const selectedPowers = powers.map(label => ({
      id: lenses.powers.find(({ value }) => value === label)?.id,
      label,
    }));
    analyticsAddToCartOptics({
      product,
      powers: selectedPowers,
      page: analyticsContext.page,
      promise: product.deliverByV2,
      bundle: packName(pack),
    });
    return 'changed';
  }

  return {
    /** The quantity of the product itself. Lenses have a separate quantity for each power. */
    cart,
    isAdding: add.isPending,
    packs,
    isPackSheetOpen,
    closePackSheet: () => setIsPackSheetOpen(false),
    openPackSheet: () => setIsPackSheetOpen(true),
    addPack: (pack: PriceTier): void => void add.mutateAsync(pack),
    /** If there are discounted packs, the buyer first selects the quantity. A lens needs its power before. */
    add(): void {
      if (!packs.length) void add.mutateAsync();
      else if (lenses.validatePowers()) setIsPackSheetOpen(true);
      else onPowerMissing();
    },
    addedProducts,
    clearAddedProducts: () => setAddedProducts(undefined),
  };
}
export type AddToCartState = ReturnType<typeof useAddToCart>;
