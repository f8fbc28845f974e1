import { useState } from 'react';
import { analyticsEyePowerError, analyticsEyePowerToggle } from '@/base/analytics/events/optics';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import type { ProductDetails } from '../../data/types';
import { isInStock } from '../../logic/isInStock';
import { getVarientInfo, powersOf } from './lenses';

/** The power of somebody's lenses: one for both eyes, or one for each. */
export function useLenses(product?: ProductDetails) {
  const powers = product ? powersOf(product) : [];
  const [areApart, setAreApart] = useRestorableState('lenses apart', false);
  /** The left eye first. */
  const [chosen, setChosen] = useRestorableState<readonly (string | undefined)[]>('lenses', []);
  const [isAsked, setIsAsked] = useState(false);
  const eyes = areApart ? [chosen[0], chosen[1]] : [chosen[0]];
  const isOptical = powers.length > 0;
  const isComplete = !isOptical || eyes.every(power => power !== undefined);
  const isLacking = isAsked && !isComplete;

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
      analyticsEyePowerToggle(product, isOn);
      setAreApart(isOn);
      setIsAsked(false);
      // The field for the right eye disappears, and its choice with it.
      if (!isOn) setChosen(([left]) => [left]);
    },
    /** Returns the power for each eye. If one is missing, marks the fields and returns undefined. */
    take(): string[] | undefined {
      if (isComplete) return eyes.flatMap(power => power ?? []);
      // Once for each time that it begins to be wrong.
      if (!isLacking) analyticsEyePowerError(product, areApart);
      setIsAsked(true);
      return undefined;
    },
  };
}
export type Lenses = ReturnType<typeof useLenses>;
