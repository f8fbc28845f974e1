import type { Map } from 'maplibre-gl';
import { useEffect, useEffectEvent, useImperativeHandle, useRef, type RefObject } from 'react';
import { toBounds, toRegion } from './bounds';
import type { MapRegion, MapViewProps } from './types';

/** What the library's style sheet says of the parts that are drawn here. All of it would be loaded at the start. */
const RULES = `
.maplibregl-canvas-container, .maplibregl-canvas { position: absolute; inset: 0; touch-action: none; cursor: grab }
.maplibregl-canvas:active { cursor: grabbing }
.maplibregl-ctrl-attrib-button { display: none }
.maplibregl-control-container { position: absolute; inset-inline-end: 4px; bottom: 4px; font: 10px sans-serif }
`;

/** Draws the map in this box. The library is large, so it comes with the first map. */
async function drawMap(
  container: HTMLElement,
  { styleAddress, label }: Pick<MapViewProps, 'styleAddress' | 'label'>,
  region: RefObject<MapRegion>,
) {
  const { Map, setWorkerUrl } = await import('maplibre-gl');
  setWorkerUrl(new URL('/map-worker.mjs', location.href).href);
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

/** A map that a person moves. It fills the box around it. */
export function MapView({ ref, label, styleAddress, initialRegion, onRegionChange }: MapViewProps) {
  const box = useRef<HTMLDivElement>(null);
  const map = useRef<Map>(undefined);
  const report = useEffectEvent(onRegionChange);
  // Where the map begins. This can still change while it is loading.
  const region = useRef(initialRegion);

  useEffect(() => {
    let isHere = true;
    const draw = async () => {
      const drawn = await drawMap(box.current!, { styleAddress, label }, region);
      if (!isHere) return drawn.remove();
      map.current = drawn;
      let isTheirs = false;
      drawn.on('movestart', ({ originalEvent }) => {
        isTheirs = Boolean(originalEvent);
      });
      drawn.on('moveend', () => {
        if (!isTheirs) return;
        isTheirs = false;
        const [west, south, east, north] = drawn.getBounds().toArray().flat() as [
          number,
          number,
          number,
          number,
        ];
        report(toRegion([west, south, east, north]));
      });
    };
    // Without its library, or on a machine that draws no maps, the place under it can still be searched for.
    draw().catch(() => {});
    return () => {
      isHere = false;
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
