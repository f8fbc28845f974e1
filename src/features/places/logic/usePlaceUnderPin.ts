import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useQuery } from '@/server/network/useQuery';
import type { MapControls, MapRegion } from '@/platform/map/types';
import type { Coordinates } from '@/platform/position';
import { settings } from '@/platform/settings';
import { parseLatLong } from '../shared/latLong';
import type { LocationSelectionParams } from './journey';
import { lookUp, type Found, type Sought } from './lookUp';
import { firstPoint, getUserCurrentLocation, likelyPlace } from './startOfMap';

const around = ({ latitude, longitude }: Coordinates): MapRegion => ({
  latitude,
  longitude,
  latitudeDelta: settings.mapReach,
  longitudeDelta: settings.mapReach,
});
const MOVE_MS = 1000;

/**
 * The map with its pin, and the place under it. What the person does counts before what was found out for them
 * meanwhile, and an answer about a place that the pin has left is dropped.
 */
export function usePlaceUnderPin(params: LocationSelectionParams, onFound: (found: Found) => void) {
  const map = useRef<MapControls>(null);
  const [start] = useState(() => firstPoint(params));
  const [first] = useState<Sought>(() =>
    params.isUpdate && params.addressObject
      ? { address: params.addressObject }
      : { point: start, isUnderPin: true },
  );
  const [sought, setSought] = useRestorableState('pin', first);
  const { data: found, error, refetch } = useQuery(sought, lookUp);
  const place = 'point' in sought ? sought.point : parseLatLong(found?.details.latLong);

  const show = useEffectEvent((shown: Found) => {
    const isThere = 'point' in sought && sought.isUnderPin;
    if (place && !isThere) map.current?.animateToRegion(around(place), MOVE_MS);
    onFound(shown);
  });
  useEffect(() => {
    if (found) show(found);
  }, [found]);

  useEffect(() => {
    // After an ended session the person has already moved the pin.
    if (params.isUpdate || sought !== first) return;
    likelyPlace().then(
      likely => setSought(now => (now === sought ? likely : now)),
      () => {
        // The pin stays where it stands.
      },
    );
  }, []);

  return {
    map,
    /** Where the map begins, also when it comes back after the form. */
    region: around(place ?? start),
    found,
    /** Set when nobody could be asked, so that it can be tried again. */
    error,
    refetch,
    /** Called when the person has decided: from then on an answer that is still to come doesn't move the pin. */
    settle: () => setSought(now => ({ ...now })),
    onRegionChange: ({ latitude, longitude }: MapRegion) =>
      setSought({ point: { latitude, longitude }, isUnderPin: true }),
    showPlace: (placeId: string) => setSought({ placeId }),
    showDevice: () =>
      getUserCurrentLocation().then(
        point => point && setSought({ point }),
        () => {
          // The failure was shown already.
        },
      ),
  };
}
