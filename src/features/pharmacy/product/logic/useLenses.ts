import { useState } from 'react';
import { createEvent } from '@/base/analytics/events';
import { GA_LOG_EVENT_PRODUCT } from '@/base/analytics/names/pharmacyEvents';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import { useKept } from '@/base/navigation/useKept';
import { getLocalizedText } from '@/base/texts/text';
import type { ProductDetails } from '../../data/types';
import { isInStock } from '../../logic/isInStock';
import { getVarientInfo, powersOf } from './lenses';

/** The power of somebody's lenses: one for both eyes, or one for each. */
export function useLenses(product?: ProductDetails) {
  const powers = product ? powersOf(product) : [];
  const [areApart, setAreApart] = useKept('lenses apart', false);
  /** The left eye first. */
  const [chosen, setChosen] = useKept<readonly (string | undefined)[]>('lenses', []);
  const [isAsked, setIsAsked] = useState(false);
  const eyes = areApart ? [chosen[0], chosen[1]] : [chosen[0]];
  const isOptical = powers.length > 0;
  const isComplete = !isOptical || eyes.every(power => power !== undefined);
  const isLacking = isAsked && !isComplete;

  const report = (name: string, fields: object) =>
    createEvent(name, {
      screen_name: product?.name,
      page_type: 'product details page',
      product_name: product?.name,
      product_sku: product?.sku,
      pellio_category: GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY,
      ...fields,
    });

  return {
    isOptical,
    powers,
    isSoldOut(power: string) {
      const lens = product && getVarientInfo(product, power);
      return !!lens && !isInStock(lens.productData);
    },
    eyes,
    areApart,
    /** A power is missing, and somebody has wanted to buy without it. */
    isLacking,
    choose: (eye: number, power: string) =>
      setChosen(before => [0, 1].map(place => (place === eye ? power : before[place]))),
    setApart(isOn: boolean) {
      report(GA_LOG_EVENT_PRODUCT.EYE_POWER_TOGGLE, { selection: isOn ? 'enable' : 'disable' });
      setAreApart(isOn);
      setIsAsked(false);
      // The field for the right eye disappears, and its choice with it.
      if (!isOn) setChosen(([left]) => [left]);
    },
    /** Returns the power for each eye. If one is missing, marks the fields and returns undefined. */
    take(): string[] | undefined {
      if (isComplete) return eyes.flatMap(power => power ?? []);
      // Reported once until the fields are complete again.
      if (!isLacking)
        report(GA_LOG_EVENT_PRODUCT.EYE_POWER_ERROR, {
          error: getLocalizedText('ProductDetail.selectSPHValue'),
          type: areApart ? 'double sph' : 'single sph',
        });
      setIsAsked(true);
      return undefined;
    },
  };
}
export type Lenses = ReturnType<typeof useLenses>;
