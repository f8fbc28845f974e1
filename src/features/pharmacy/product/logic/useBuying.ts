import { useState } from 'react';
import { analyticsAddToCartOptics } from '@/base/analytics/events/optics';
import { analyticsAddToCart } from '@/base/analytics/events/pharmacyCart';
import { getLocalizedText } from '@/base/texts/text';
import { failureToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import type { PriceTier, Product, ProductDetails } from '../../data/types';
import { addAllToCart, readCart } from '../../shared/cart';
import type { Surroundings } from '../../shared/surroundings';
import { lensLines, lensOf } from './lenses';
import type { Lenses } from './useLenses';

interface Given {
  product: ProductDetails;
  lenses: Lenses;
  around: Surroundings;
  /** The power of the lenses is missing. */
  onLacking: () => void;
  onAdded: () => void;
}

/** Puts a product into the cart from its page: one, a pack of several, or a lens for each eye. */
export function useBuying({ product, lenses, around: { page }, onLacking, onAdded }: Given) {
  const [isChoosingPack, setIsChoosingPack] = useState(false);
  /** What has gone into the cart last, as long as it is told. */
  const [bought, setBought] = useState<readonly Product[]>();
  const hasPacks = !!product.tierPrices?.length && !product.isRxRequired;

  const add = useAct(async (pack?: PriceTier) => {
    const { quantity = 1, discountPercentage = 0, price } = pack ?? {};
    const powers = lenses.take();
    if (!powers) return onLacking();
    const lines = lenses.isOptical ? lensLines(product, powers, quantity) : [{ sku: product.sku, quantity }];
    try {
      await addAllToCart(lines);
      const bundle =
        discountPercentage > 0
          ? `${getLocalizedText('BundleDeal.pack', { quantity })} ${getLocalizedText('BundleDeal.off', { discountPercentage })}`
          : undefined;
      if (lenses.isOptical) {
        const sizes = powers.map(label => ({
          id: lenses.powers.find(({ value }) => value === label)?.id,
          label,
        }));
        analyticsAddToCartOptics(product, sizes, page, product.deliverByV2, bundle);
      } else {
        analyticsAddToCart(undefined, product, page, quantity, bundle, price && price / quantity);
      }
      onAdded();
    } catch (error) {
      failureToast(error);
      // The phone may have had another idea of the cart than the server.
      void readCart().catch(() => {});
      // What is left out has been said. The others' suggestions come all the same.
      if ((error as { errorCode?: string }).errorCode !== 'failed_skus') return;
    }
    // Medicines on prescription aren't followed by offers.
    if (!product.isRxRequired)
      setBought(lenses.isOptical ? powers.flatMap(power => lensFor(product, power) ?? []) : [product]);
  });

  return {
    isAdding: add.isActing,
    isChoosingPack,
    closePacks: () => setIsChoosingPack(false),
    choosePack: () => setIsChoosingPack(true),
    addPack: (pack: PriceTier): void => void add.run(pack),
    /** Asks first how many, where several cost less. */
    add: (): void => (hasPacks ? setIsChoosingPack(true) : void add.run()),
    bought,
    forgetBought: () => setBought(undefined),
  };
}
export type Buying = ReturnType<typeof useBuying>;

function lensFor(product: ProductDetails, power: string): Product | undefined {
  const lens = lensOf(product, power)?.productData;
  return lens && { ...lens, name: lens.name.localizedValue };
}
