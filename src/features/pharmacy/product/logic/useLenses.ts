import { useState } from 'react';
import { analyticsEyePowerError, analyticsEyePowerToggle } from '@/base/analytics/events/optics';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import type { ProductDetails } from '../../data/types';
import { isInStock } from '../../logic/isInStock';
import { priceNow } from '../../logic/priceNow';
import { getLens, getVarientInfo, getPowers } from './lenses';

/** The power of the buyer's lenses: one for both eyes, or one for each eye. */
export function useLenses(product?: ProductDetails) {
  const powers = product ? getPowers(product) : [];
  const [hasTwoPowers, setHasTwoPowers] = useRestorableState('lenses apart', false);
  /** The power for the left eye is first. */
  const [selectedPowers, setSelectedPowers] = useRestorableState<readonly (string | undefined)[]>(
    'lenses',
    [],
  );
  const [isSubmitted, setIsSubmitted] = useState(false);
  const powerOfEyes = hasTwoPowers ? [selectedPowers[0], selectedPowers[1]] : [selectedPowers[0]];
  const isOptical = powers.length > 0;
  const isComplete = !isOptical || powerOfEyes.every(power => power !== undefined);
  const isPowerMissing = isSubmitted && !isComplete;
  const prices = new Set(powers.map(({ value }) => priceNow(getLens(product!, value))));

  return {
    isOptical,
    powers,
    isSoldOut(power: string) {
      const lens = product && getVarientInfo(product, power);
      return !!lens && !isInStock(lens.productData);
    },
    /** The price of a lens. Undefined if all lenses cost the same. */
    getPrice(power: string) {
      const lens = getLens(product!, power);
      const price = priceNow(lens);
      return prices.size > 1 && price ? getPriceWithCurrency(price, lens.currency) : undefined;
    },
    powerOfEyes,
    hasTwoPowers,
    /** The buyer has tried to continue without selecting all powers. */
    isPowerMissing,
    selectPower: (eye: number, power: string) =>
      setSelectedPowers(previous => [0, 1].map(index => (index === eye ? power : previous[index]))),
    toggleTwoPowers(isOn: boolean) {
      analyticsEyePowerToggle(product, isOn);
      setHasTwoPowers(isOn);
      setIsSubmitted(false);
      // The field for the right eye disappears, so its power is reset.
      if (!isOn) setSelectedPowers(([left]) => [left]);
    },
    /**
     * Returns the selected powers: one for both eyes, or one for each eye. If a power is missing, marks its field and
     * returns undefined.
     */
    validatePowers(): string[] | undefined {
      if (isComplete) return powerOfEyes.flatMap(power => power ?? []);
      // Report the error only once, until the buyer has corrected it.
      if (!isPowerMissing) analyticsEyePowerError(product, hasTwoPowers);
      setIsSubmitted(true);
      return undefined;
    },
  };
}
export type Lenses = ReturnType<typeof useLenses>;
