import { useState } from 'react';
import { useSelector } from 'react-redux';
import { fbtAnalyticsAddToCart } from '@/base/analytics/events/pharmacyCart';
import { getLocalizedText } from '@/base/texts/text';
import { failureToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { cartInfoSelector } from '../../data/localCart';
import type { ProductDetails } from '../../data/types';
import { addToCartAPI, getCartInfoAPI } from '../../shared/cart';
import type { Surroundings } from '../../shared/surroundings';
import { lensLines } from './lenses';
import { choicesOf, sumOf, type Companion } from './together';
import type { Lenses } from './useLenses';

const isOptical = ({ isOpticalProduct, showViewDetails }: Companion) => isOpticalProduct || showViewDetails;

interface Given {
  product?: ProductDetails;
  lenses: Lenses;
  around: Surroundings;
  /** The power of the lenses is missing. */
  onLacking: () => void;
}

/** What is often bought with a product, of which one chooses what to take along. */
export function useTogether({ product, lenses, around, onLacking }: Given) {
  const cart = useSelector(cartInfoSelector);
  const state = JSON.stringify(cart);
  // A changed cart asks anew what to take along.
  const [marked, setMarked] = useState<{ state?: string; marks: Record<string, boolean> }>({ marks: {} });
  // What has just been bought isn't offered once more, however the cart changes.
  const [isTaken, setIsTaken] = useState(false);
  const isInCart = lenses.isOptical || cart.some(({ sku }) => sku === product?.sku);
  const marks = {
    ...(product && isTaken && isInCart && { [product.sku]: false }),
    ...(marked.state === state && marked.marks),
  };
  // Lenses of another product have no power yet.
  const others = (product?.productLink ?? []).filter(other => !isOptical(other));
  const choices = product && others.length ? choicesOf([product, ...others], cart, marks) : [];
  const chosen = choices.filter(({ isChosen }) => isChosen).map(choice => choice.product);
  const sum = sumOf(chosen);

  const addAll = useAct(async () => {
    const powers = lenses.isOptical && chosen.includes(product!) ? lenses.take() : [];
    if (!powers) return onLacking();
    const lines = chosen.flatMap(({ sku }) =>
      lenses.isOptical && sku === product!.sku ? lensLines(product!, powers) : [{ sku, quantity: 1 }],
    );
    try {
      await addToCartAPI(lines);
      const section = getLocalizedText('ProductDetail.FrequentlyBoughtTogether');
      fbtAnalyticsAddToCart(section, chosen, sum, around.page);
    } catch (error) {
      failureToast(error);
      void getCartInfoAPI().catch(() => {});
    }
  });

  return {
    choices,
    count: chosen.length,
    sum,
    isAdding: addAll.isActing,
    addAll: (): void => void addAll.run(),
    toggle(sku: string, isChosen: boolean) {
      if (sku === product?.sku) setIsTaken(false);
      setMarked({ state, marks: { ...marks, [sku]: isChosen } });
    },
    /** The product itself has come into the cart. */
    take: () => setIsTaken(true),
  };
}
export type Together = ReturnType<typeof useTogether>;
