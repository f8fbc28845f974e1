import type { Map } from 'maplibre-gl';
import { useEffect, useEffectEvent, useImperativeHandle, useRef, type RefObject } from 'react';
import { toBounds, toRegion } from './bounds';
import type { MapRegion, MapViewProps } from './types';

/** The rules of the library's style sheet that this map needs. The whole sheet would be loaded at the app's start. */
const RULES = `
.maplibregl-canvas-container, .maplibregl-canvas { position: absolute; inset: 0; touch-action: none; cursor: grab }
.maplibregl-canvas:active { cursor: grabbing }
.maplibregl-ctrl-attrib-button { display: none }
.maplibregl-control-container { position: absolute; inset-inline-end: 4px; bottom: 4px; font: 10px sans-serif }
`;

/** Creates the map in an element. The library is large, so it is only loaded with the first map. */
async function createMap(
  container: HTMLElement,
  { styleAddress, label }: Pick<MapViewProps, 'styleAddress' | 'label'>,
  region: RefObject<MapRegion>,
) {
  const { Map, setWorkerUrl } = await import('maplibre-gl');
  setWorkerUrl(new URL('/map-worker.js', location.href).href);
  return new Map({
    container,
    style: styleAddress,
    bounds: toBounds(region.current),
    locale: { 'Map.Title': label },
    attributionControl: { compact: false },
    dragRotate: false,
    pitchWithRotate: false,
    touchPitch: false,
  });
}

/** A map that the user can move. It fills its parent element. */
export function MapView({ ref, label, styleAddress, initialRegion, onRegionChange }: MapViewProps) {
  const box = useRef<HTMLDivElement>(null);
  const map = useRef<Map>(undefined);
  const reportRegion = useEffectEvent(onRegionChange);
  // The map begins with this region, which can still change while the library is loading.
  const region = useRef(initialRegion);

  useEffect(() => {
    let isMounted = true;
    const showMap = async () => {
      const newMap = await createMap(box.current!, { styleAddress, label }, region);
      if (!isMounted) return newMap.remove();
      map.current = newMap;
      let isMovedByUser = false;
      newMap.on('movestart', ({ originalEvent }) => {
        isMovedByUser = Boolean(originalEvent);
      });
      newMap.on('moveend', () => {
        if (!isMovedByUser) return;
        isMovedByUser = false;
        const [west, south, east, north] = newMap.getBounds().toArray().flat() as [
          number,
          number,
          number,
          number,
        ];
        reportRegion(toRegion([west, south, east, north]));
      });
    };
    // If the map can't be loaded or shown, the user can still search for an address.
    showMap().catch(() => {});
    return () => {
      isMounted = false;
      map.current?.remove();
      map.current = undefined;
    };
  }, [styleAddress]);

  useImperativeHandle(ref, () => ({
    animateToRegion(next, duration) {
      region.current = next;
      map.current?.fitBounds(toBounds(next), { duration, linear: true });
    },
  }));

  return (
    <>
      <style href="map" precedence="default">
        {RULES}
      </style>
      <div ref={box} style={{ position: 'absolute', inset: 0 }} />
    </>
  );
}
