import { useState } from 'react';
import { useSelector } from 'react-redux';
import { fbtAnalyticsAddToCart } from '@/base/analytics/events/pharmacyCart';
import { getLocalizedText } from '@/base/texts/text';
import { successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { cartInfoSelector } from '../../data/localCart';
import type { ProductDetails } from '../../data/types';
import { handleAddToCartError } from '../../logic/handleAddToCartError';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { addToCartAPI } from '../../shared/cart';
import { getFbtEntries, getSumOfFBT, type RelatedProduct } from './boughtTogether';
import { getLens, toCartLines } from './lenses';
import type { Lenses } from './useLenses';

const isOptical = ({ isOpticalProduct, showViewDetails }: RelatedProduct) =>
  isOpticalProduct || showViewDetails;

interface Options {
  product?: ProductDetails;
  lenses: Lenses;
  analyticsContext: AnalyticsContext;
  /** Called if the buyer hasn't selected a power for the lenses. */
  onPowerMissing: () => void;
}

/**
 * The products that are frequently bought together with a product. The buyer selects some and adds them together.
 */
export function useBoughtTogether({ product, lenses, analyticsContext, onPowerMissing }: Options) {
  const cart = useSelector(cartInfoSelector);
  const cartState = JSON.stringify(cart);
  // The selection is reset when the cart changes.
  const [manualSelection, setManualSelection] = useState<{
    state?: string;
    changes: Record<string, boolean>;
  }>({
    changes: {},
  });
  // Products that were just added aren't selected any more, as long as they are in the cart.
  const [addedSkus, setAddedSkus] = useState<readonly string[]>([]);
  const isInCart = (sku: string) =>
    (lenses.isOptical && sku === product?.sku) || cart.some(line => line.sku === sku);
  const selection = {
    ...Object.fromEntries(addedSkus.filter(isInCart).map(sku => [sku, false])),
    ...(manualSelection.state === cartState && manualSelection.changes),
  };
  // Other lenses are left out, since the buyer can't select their power here.
  const relatedProducts = (product?.productLink ?? []).filter(other => !isOptical(other));
  const entries =
    product && relatedProducts.length ? getFbtEntries([product, ...relatedProducts], cart, selection) : [];
  const selectedProducts = entries.filter(({ isSelected }) => isSelected).map(entry => entry.product);
  // If the eyes need different powers, the lenses count as two products.
  const productsToAdd = selectedProducts.flatMap(other =>
    lenses.isOptical && other === product ? lenses.powerOfEyes.map(power => getLens(product, power)) : other,
  );
  const total = getSumOfFBT(productsToAdd);

  const markAsAdded = (skus: readonly string[]) => setAddedSkus(before => [...before, ...skus]);

  const addAll = useMutation(async () => {
    const powers = lenses.isOptical && selectedProducts.includes(product!) ? lenses.validatePowers() : [];
    if (!powers) return onPowerMissing();
    const lines = selectedProducts.flatMap(({ sku }) =>
      lenses.isOptical && sku === product!.sku ? toCartLines(product!, powers) : [{ sku, quantity: 1 }],
    );
    const skus = selectedProducts.map(({ sku }) => sku);
    try {
      await addToCartAPI(lines);
      markAsAdded(skus);
      successToast(getLocalizedText('ProductPage.addedTogether', { count: productsToAdd.length }));
      const section = getLocalizedText('ProductDetail.FrequentlyBoughtTogether');
      fbtAnalyticsAddToCart({
        section,
        products: selectedProducts,
        value: total,
        page: analyticsContext.page,
      });
    } catch (error) {
      // Products that the shop has left out aren't in the cart, so they stay selected.
      if (handleAddToCartError(error)) markAsAdded(skus);
    }
  });

  return {
    /** The product itself is first. Empty if there are no related products. */
    entries,
    count: productsToAdd.length,
    total,
    isAdding: addAll.isPending,
    addToCartFbt: (): void => void addAll.mutateAsync(),
    toggle(sku: string, isSelected: boolean) {
      setAddedSkus(before => before.filter(other => other !== sku));
      setManualSelection({ state: cartState, changes: { ...selection, [sku]: isSelected } });
    },
    /** Call this after the product itself was added to the cart. */
    markAsAdded: () => markAsAdded([product!.sku]),
  };
}
export type BoughtTogether = ReturnType<typeof useBoughtTogether>;
