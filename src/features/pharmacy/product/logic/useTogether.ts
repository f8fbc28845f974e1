import { useState } from 'react';
import { useSelector } from 'react-redux';
import { fbtAnalyticsAddToCart } from '@/base/analytics/events/pharmacyCart';
import { getLocalizedText } from '@/base/texts/text';
import { successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { cartInfoSelector } from '../../data/localCart';
import type { ProductDetails } from '../../data/types';
import { tellRefusal } from '../../logic/tellRefusal';
import { addToCartAPI } from '../../shared/cart';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { lensFor, lensLines } from './lenses';
import { entriesOf, getSumOfFBT, type Companion } from './together';
import type { Lenses } from './useLenses';

const isOptical = ({ isOpticalProduct, showViewDetails }: Companion) => isOpticalProduct || showViewDetails;

interface Given {
  product?: ProductDetails;
  lenses: Lenses;
  around: AnalyticsContext;
  /** The power of the lenses is missing. */
  onLacking: () => void;
}

/** What is often bought with a product, of which one chooses what to take along. */
export function useTogether({ product, lenses, around, onLacking }: Given) {
  const cart = useSelector(cartInfoSelector);
  const state = JSON.stringify(cart);
  // The selection belongs to a state of the cart. When that changes, it begins anew.
  const [marked, setMarked] = useState<{ state?: string; marks: Record<string, boolean> }>({ marks: {} });
  // Products that were just added stay deselected while they are in the cart.
  const [taken, setTaken] = useState<readonly string[]>([]);
  const isInCart = (sku: string) =>
    (lenses.isOptical && sku === product?.sku) || cart.some(line => line.sku === sku);
  const marks = {
    ...Object.fromEntries(taken.filter(isInCart).map(sku => [sku, false])),
    ...(marked.state === state && marked.marks),
  };
  // Other lenses are left out, since their power can't be chosen here.
  const others = (product?.productLink ?? []).filter(other => !isOptical(other));
  const entries = product && others.length ? entriesOf([product, ...others], cart, marks) : [];
  const chosen = entries.filter(({ isChosen }) => isChosen).map(entry => entry.product);
  // For lenses, one for each eye.
  const wanted = chosen.flatMap(other =>
    lenses.isOptical && other === product ? lenses.eyes.map(power => lensFor(product, power)) : other,
  );
  const sum = getSumOfFBT(wanted);

  const take = (skus: readonly string[]) => setTaken(before => [...before, ...skus]);

  const addAll = useMutation(async () => {
    const powers = lenses.isOptical && chosen.includes(product!) ? lenses.take() : [];
    if (!powers) return onLacking();
    const lines = chosen.flatMap(({ sku }) =>
      lenses.isOptical && sku === product!.sku ? lensLines(product!, powers) : [{ sku, quantity: 1 }],
    );
    const skus = chosen.map(({ sku }) => sku);
    try {
      await addToCartAPI(lines);
      take(skus);
      successToast(getLocalizedText('ProductPage.addedTogether', { count: wanted.length }));
      const section = getLocalizedText('ProductDetail.FrequentlyBoughtTogether');
      fbtAnalyticsAddToCart({ section, products: chosen, value: sum, page: around.page });
    } catch (error) {
      // Products that the shop has left out aren't in the cart, so they stay selected.
      if (tellRefusal(error)) take(skus);
    }
  });

  return {
    /** The product itself comes first. Empty if nothing goes with it. */
    entries,
    count: wanted.length,
    sum,
    isAdding: addAll.isPending,
    addToCartFbt: (): void => void addAll.mutate(),
    toggle(sku: string, isChosen: boolean) {
      setTaken(before => before.filter(other => other !== sku));
      setMarked({ state, marks: { ...marks, [sku]: isChosen } });
    },
    /** Call it when the product itself was added to the cart. */
    take: () => take([product!.sku]),
  };
}
export type Together = ReturnType<typeof useTogether>;
