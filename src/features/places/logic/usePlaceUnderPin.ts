import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { getLocalizedText } from '@/base/texts/text';
import type { MapControls, MapRegion } from '@/platform/map/types';
import type { Coordinates } from '@/platform/position';
import { settings } from '@/platform/settings';
import { errorMessageToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { parseLatLong } from '../shared/latLong';
import type { LocationSelectionParams } from './addressScreenParams';
import { getInitialPosition, getUserCurrentLocation, suggestPlace } from './initialPosition';
import { lookUpPlace, type PlaceResult, type PlaceQuery } from './lookUpPlace';

const getRegionAround = ({ latitude, longitude }: Coordinates): MapRegion => ({
  latitude,
  longitude,
  latitudeDelta: settings.mapReach,
  longitudeDelta: settings.mapReach,
});
const MOVE_MS = 1000;

/**
 * The map with its pin, and the place under the pin. If the user moves the pin while the app still looks for a place,
 * the user's choice stays, and an answer for an earlier position is dropped.
 */
export function usePlaceUnderPin(params: LocationSelectionParams, onFound: (place: PlaceResult) => void) {
  const map = useRef<MapControls>(null);
  const [initialPosition] = useState(() => getInitialPosition(params));
  const [initialQuery] = useState<PlaceQuery>(() =>
    params.isUpdate && params.addressObject
      ? { address: params.addressObject }
      : { point: initialPosition, isUnderPin: true },
  );
  const [placeQuery, setPlaceQuery] = useRestorableState('pin', initialQuery);
  const { data: place, error, refetch } = useQuery(placeQuery, lookUpPlace);
  const position = 'point' in placeQuery ? placeQuery.point : parseLatLong(place?.details.latLong);

  const showOnMap = useEffectEvent((result: PlaceResult) => {
    const isAlreadyUnderPin = 'point' in placeQuery && placeQuery.isUnderPin;
    if (position && !isAlreadyUnderPin) map.current?.animateToRegion(getRegionAround(position), MOVE_MS);
    onFound(result);
  });
  useEffect(() => {
    if (place) showOnMap(place);
  }, [place]);

  useEffect(() => {
    // After an expired session, the restored pin is where the user had moved it.
    if (params.isUpdate || placeQuery !== initialQuery) return;
    suggestPlace().then(
      suggestion => setPlaceQuery(current => (current === placeQuery ? suggestion : current)),
      () => {
        // Without a suggestion, the pin stays where it is.
      },
    );
  }, []);

  // The loader covers the map meanwhile: otherwise a late position would replace a place that the user has chosen.
  const deviceSearch = useMutation(async () => {
    const point = await getUserCurrentLocation({ mayAskToSwitchOn: true });
    if (point) setPlaceQuery({ point });
    else errorMessageToast(getLocalizedText('EpharmacyAddress.positionUnknown'));
  }, 'covering');

  return {
    map,
    /** The region that the map shows when it opens, also when the user returns from the form. */
    region: getRegionAround(position ?? initialPosition),
    place,
    /** Set if the request failed, so that the user can try again. */
    error,
    refetch,
    /** Call this when the user has decided. A suggestion that arrives later then doesn't move the pin. */
    ignoreSuggestion: () => setPlaceQuery(current => ({ ...current })),
    onRegionChange: ({ latitude, longitude }: MapRegion) =>
      setPlaceQuery({ point: { latitude, longitude }, isUnderPin: true }),
    showPlace: (placeId: string) => setPlaceQuery({ placeId }),
    showDevice: () =>
      deviceSearch.mutateAsync().catch(() => {
        // `getUserCurrentLocation` has already shown the error.
      }),
  };
}
