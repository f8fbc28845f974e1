import { useEffect, useState } from 'react';
import type { Coordinates } from '@/platform/position';
import type { SavedAddress } from '../data/addressDetails';
import { isFarAway } from '../logic/farAway';
import { whereDeviceIs } from '../logic/findAddress';
import { metresBetween } from './distance';
import { parseLatLong } from './latLong';

/** Whether the person stands far from an address. As long as nobody knows, they don't. */
export function useIsFarFrom({ latLong }: SavedAddress) {
  const [here, setHere] = useState<Coordinates>();
  useEffect(() => void whereDeviceIs().then(setHere), []);
  const there = parseLatLong(latLong);
  return !!here && !!there && isFarAway(metresBetween(here, there));
}
