import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { analyticsAddToCartOptics } from '@/base/analytics/events/optics';
import { store } from '@/base/store/handle';
import { useMutation } from '@/server/network/useMutation';
import { quantityInCart, type CartLine } from '../../data/localCart';
import type { PriceTier, PharmacyProduct, ProductDetails } from '../../data/types';
import { noteFromLeaflet } from '../../logic/fromLeaflet';
import { needsPrescription } from '../../logic/needsPrescription';
import { packsOf } from '../../logic/packs';
import { tellRefusal } from '../../logic/tellRefusal';
import { packName, useCartQuantity } from '../../logic/useCartQuantity';
import { addToCartAPI, type UnavailableProductsError } from '../../shared/cart';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { lensFor, lensLines, notYetInCart } from './lenses';
import type { Lenses } from './useLenses';

export interface Bought {
  /** The product itself, or a lens for each eye. */
  products: readonly PharmacyProduct[];
  /** The shop has left some of them out. */
  refusal?: UnavailableProductsError;
}

interface Given {
  product: ProductDetails;
  lenses: Lenses;
  around: AnalyticsContext;
  /** The power of the lenses is missing. */
  onLacking: () => void;
  onAdded: () => void;
}

/** Puts a product into the cart from its page: one, a pack of several, or a lens for each eye. */
export function useAddingToCart({ product, lenses, around, onLacking, onAdded }: Given) {
  const { isFocused } = useNavigation();
  const [isChoosingPack, setIsChoosingPack] = useState(false);
  /** What was just added, while the sheet about it is open. */
  const [bought, setBought] = useState<Bought>();
  /**
   * Lenses that were added while that of the other eye was sold out. They aren't added again when somebody chooses
   * another power for it.
   */
  const [had, setHad] = useState<readonly CartLine[]>([]);
  const cart = useCartQuantity(product, around);
  const packs = packsOf(product, cart.quantity);

  const add = useMutation(async (pack?: PriceTier) => {
    const { quantity } = pack ?? { quantity: 1 };
    const powers = lenses.take();
    if (!powers) return onLacking();
    const outcome = lenses.isOptical
      ? await addLenses(powers, quantity, pack)
      : await cart.change(cart.quantity + quantity, { pack });
    if (outcome === 'changed') onAdded();
    // Opens the sheet with other products, even if some were left out. Not for medicines on prescription, and not if
    // somebody has left the page.
    if (needsPrescription(product) || !outcome || !isFocused()) return;
    setBought({
      products: lenses.isOptical ? powers.map(power => lensFor(product, power)) : [product],
      refusal: outcome === 'changed' ? undefined : outcome,
    });
  });

  /** Each power is a product of its own. */
  async function addLenses(powers: readonly string[], quantity: number, pack?: PriceTier) {
    const lines = lensLines(product, powers, quantity);
    // Meanwhile they may have been removed again.
    const there = had.filter(({ sku }) => quantityInCart(sku)(store.getState()));
    const wanted = notYetInCart(lines, there);
    try {
      if (wanted.length) await addToCartAPI(wanted);
      setHad([]);
    } catch (error) {
      const refusal = tellRefusal(error);
      if (refusal) setHad(lines.filter(({ sku }) => !refusal.unavailableSkus.includes(sku)));
      return refusal;
    }
    noteFromLeaflet(product.sku, around.page);
    const sizes = powers.map(label => ({
      id: lenses.powers.find(({ value }) => value === label)?.id,
      label,
    }));
    analyticsAddToCartOptics({
      product,
      powers: sizes,
      page: around.page,
      promise: product.deliverByV2,
      bundle: packName(pack),
    });
    return 'changed';
  }

  return {
    /** The quantity of the product itself. Lenses have one for each power instead. */
    cart,
    isAdding: add.isPending,
    packs,
    isChoosingPack,
    closePacks: () => setIsChoosingPack(false),
    choosePack: () => setIsChoosingPack(true),
    addPack: (pack: PriceTier): void => void add.mutate(pack),
    /** Asks first how many, where several cost less. A lens needs its power before that. */
    add(): void {
      if (!packs.length) void add.mutate();
      else if (lenses.take()) setIsChoosingPack(true);
      else onLacking();
    },
    bought,
    forgetBought: () => setBought(undefined),
  };
}
export type Buying = ReturnType<typeof useAddingToCart>;
